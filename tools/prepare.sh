# Sourced by play, test and the continuous build: brings what a fresh Debian or Ubuntu machine lacks.

# The game formats nothing by the machine's language, so neither it nor its build needs the system's language data.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# Nor the welcome of a first build, or its certificate for web pages.
export DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

# Root's files would be in the way next day, and what was earned would be root's.
if [ "$(id -u)" = 0 ] && [ -n "${SUDO_USER:-}" ] && [ ! -O . ]; then
    echo "Start it as yourself, without sudo: it asks for the password itself if it needs it." >&2
    exit 1
fi

# What the machine lacks: "what for: package..."
missing=()

need() { # need "what for" test-command package...
    local what=$1 check=$2; shift 2
    eval "$check" >/dev/null 2>&1 || missing+=("$what: $*")
}

# Each by itself, for not every system has a package for everything; but people are told of all at once.
install_needed() {
    local each failed=()
    for each in "${missing[@]}"; do
        echo "Installing $each"
        install_packages ${each##*: } || failed+=("$each")
    done
    missing=()
    [ ${#failed[@]} != 0 ] || return 0
    echo "This machine still lacks what follows. The names at the end are packages of Debian or Ubuntu." >&2
    printf '  %s\n' "${failed[@]}" >&2
    echo "An administrator can install them, or what another system has instead. A font's file may simply lie in ~/.local/share/fonts." >&2
    return 1
}

install_packages() {
    command -v apt-get >/dev/null || return
    local as_root=""; [ "$(id -u)" = 0 ] || as_root=$(command -v sudo) || return
    if [ -z "${PACKAGES_FRESH:-}" ]; then
        echo "(If the system is busy with its own updates, this waits for them.)"
        # 100: a source is out of reach, as somebody else's often is. The others may have it all.
        $as_root apt-get update -qq || [ $? = 100 ] || return
        PACKAGES_FRESH=1
    fi
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 "$@" >/dev/null
}

prepare_build() {
    need "certificates for downloads" 'ls /etc/ssl/certs/*' ca-certificates
    install_needed
    # Its own installer puts it there, where programs don't look by themselves.
    if ! has_dotnet && [ -x "$HOME/.dotnet/dotnet" ]; then export PATH="$HOME/.dotnet:$PATH"; fi
    need ".NET 10" has_dotnet dotnet-sdk-10.0
    if ! install_needed; then
        echo "Debian itself has no such package: get the .NET 10 SDK from https://dotnet.microsoft.com/download/dotnet/10.0 and start again." >&2
        return 1
    fi
    # The game runs on what has built it, whatever else there is. Some systems have the server's part as a package of its own.
    DOTNET_ROOT=$(dotnet --list-runtimes | sed -n 's|^Microsoft.AspNetCore.App 1[0-9]\..*\[\(.*\)/shared/.*|\1|p' | tail -n 1)
    export DOTNET_ROOT
    need "ASP.NET Core 10 (on Arch: aspnet-runtime)" '[ -n "$DOTNET_ROOT" ]' aspnetcore-runtime-10.0
    install_needed
}

has_dotnet() { dotnet --list-sdks 2>/dev/null | grep -q '^1[0-9]\.'; }

# The files that the game is made of, each with the time of its last change.
list_sources() { find Directory.* src -name bin -prune -o -name obj -prune -o -name '.*' -prune -o -type f "$@" -printf '%p %C@\n'; }

# This list as the last build found it, and a mark that it hasn't come to its end.
built_from=src/Client/obj/built-from unfinished=src/Client/obj/unfinished

is_built() { [ ! -e $unfinished ] && list_sources | cmp -s - $built_from; }

# In the way that players have it, and one build at a time, however many windows are opened.
build() { # build project
    if [ -n "$(find src ! -user "$(id -u)" ! -writable -print -quit)" ]; then
        echo "Some files here belong to somebody else, perhaps since a sudo. Take them back: sudo chown -R $(id -un) ${PWD@Q}" >&2
        return 1
    fi
    mkdir -p src/Client/obj
    {
        flock 9
        forget_unfinished
        touch $unfinished
        renew_changed
        list_sources > $built_from
        dotnet msbuild "$1" -restore -m -p:Configuration=Release -v:quiet -clp:ErrorsOnly -nologo 9<&-
        remove_old_tables
        rm $unfinished
    } 9<.
}

# A file that was cut short, by a full disk or a sudden end, would look finished; so would one from a clock that was fast.
# What may be running is made to look old instead, and keeps its files until the new ones are there.
forget_unfinished() {
    [ -e $unfinished ] || touch $unfinished
    find src tests tools -type f -newercm $unfinished \( -path '*/obj/Release/*' -delete -o -path '*/bin/Release/*' -exec touch -d @0 {} + \)
}

# MSBuild goes by dates, and a file may have come with an old one, or come back with its folder.
# What is newer than all that was built keeps its date: an editor that has the file open would ask whether to write over it.
renew_changed() {
    [ -e $built_from ] || return 0
    local newest
    newest=$(find src tests tools \( -path '*/obj/*' -o -path '*/bin/*' \) -type f ! -path $unfinished -printf '%T@ %p\n' | sort -n | tail -n 1 | cut -d ' ' -f 2-)
    list_sources ! -newer "$newest" | { grep -vxFf $built_from || true; } | sed 's/ [^ ]*$//' | xargs -rd '\n' touch
}

# The server reads every table and story that lies beside it, also one that has been taken out since it was copied there.
remove_old_tables() {
    find src tests tools -path '*/bin/*/Master/Data/*' -type f | while read -r table; do
        [ -e "src/Server/Master/Data/${table##*/Master/Data/}" ] || rm "$table"
    done
}

prepare_window() {
    need "the text font BIZUDMincho-Regular.ttf" 'has_font BIZUDMincho-Regular.ttf' fonts-morisawa-bizud-mincho
    need "the brush font kouzan-mouhitsu.ttf" 'has_font kouzan-mouhitsu.ttf' fonts-kouzan-mouhitsu
    need "OpenGL" '/sbin/ldconfig -p | grep -q libGL.so.1' libgl1 libgl1-mesa-dri
    install_needed
}

# Wherever the game itself looks.
has_font() { [ -n "$(find -L /usr/share/fonts /usr/local/share/fonts "$HOME/.fonts" "$HOME/.local/share/fonts" -name "$1" -print -quit)" ]; }

prepare_headless_window() {
    need "a screen without a monitor" 'command -v Xvfb' xvfb
    prepare_window
}
