# Sourced by play, test and the continuous build: brings what a fresh Debian or Ubuntu machine lacks.

# The game formats nothing by the machine's language, so neither it nor its build needs the system's language data.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# What the machine lacks, for people and for apt-get.
missing=() packages=()

need() { # need "what for" test-command package...
    local what=$1 check=$2; shift 2
    eval "$check" >/dev/null 2>&1 || { missing+=("$what"); packages+=("$@"); }
}

# All at once, so that nobody has to ask for one thing after the other.
install_needed() {
    [ ${#packages[@]} != 0 ] || return 0
    local what; printf -v what ', %s' "${missing[@]}"; what=${what:2}
    echo "Installing $what: ${packages[*]}"
    if ! install_packages "${packages[@]}"; then
        echo "Could not install $what. An administrator can: apt-get install ${packages[*]}" >&2
        return 1
    fi
    missing=() packages=()
}

install_packages() {
    command -v apt-get >/dev/null || return
    local as_root=""; [ "$(id -u)" = 0 ] || as_root=$(command -v sudo) || return
    [ -n "${PACKAGES_FRESH:-}" ] || $as_root apt-get update -qq || return
    PACKAGES_FRESH=1
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

prepare_build() {
    need "certificates for downloads" 'ls /etc/ssl/certs/*' ca-certificates
    install_needed
    # Its own installer puts it there, where programs don't look by themselves.
    if ! has_dotnet && [ -x "$HOME/.dotnet/dotnet" ]; then export PATH="$HOME/.dotnet:$PATH" DOTNET_ROOT="$HOME/.dotnet"; fi
    need ".NET 10" has_dotnet dotnet-sdk-10.0
    if ! install_needed; then
        echo "Debian itself has no such package: get the .NET 10 SDK from https://dotnet.microsoft.com/download/dotnet/10.0 and start again." >&2
        return 1
    fi
}

has_dotnet() { dotnet --list-sdks 2>/dev/null | grep -q '^1[0-9]\.'; }

# In the way that players have it, and one build at a time, however many windows are opened.
build() { # build project [msbuild options]
    flock --close . dotnet msbuild "$@" -restore -m -p:Configuration=Release -v:quiet -nologo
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
