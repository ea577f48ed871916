# Sourced by play, test and the continuous build: brings what a fresh Debian or Ubuntu machine lacks.

# The game formats nothing by the machine's language, so neither it nor its build needs the system's language data.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

need() { # need "what for" test-command package...
    local what=$1 check=$2; shift 2
    if eval "$check" >/dev/null 2>&1; then return; fi
    echo "Installing $what: $*"
    if ! install_packages "$@"; then
        echo "Could not install $what. It needs the packages: $*" >&2
        return 1
    fi
}

install_packages() {
    local as_root=""; [ "$(id -u)" = 0 ] || as_root=sudo
    [ -n "${PACKAGES_FRESH:-}" ] || $as_root apt-get update -qq || return
    PACKAGES_FRESH=1
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

prepare_build() {
    need "certificates for downloads" 'ls /etc/ssl/certs/*' ca-certificates
    # Its own installer puts it there, where programs don't look by themselves.
    if ! has_dotnet && [ -x "$HOME/.dotnet/dotnet" ]; then export PATH="$HOME/.dotnet:$PATH" DOTNET_ROOT="$HOME/.dotnet"; fi
    if ! need ".NET 10" has_dotnet dotnet-sdk-10.0; then
        echo "Debian itself has no such package: get the .NET 10 SDK from https://dotnet.microsoft.com/download/dotnet/10.0 and start again." >&2
        return 1
    fi
}

has_dotnet() { dotnet --list-sdks 2>/dev/null | grep -q '^1[0-9]\.'; }

prepare_window() {
    need "the Japanese text font" 'ls /usr/share/fonts/truetype/bizud-mincho' fonts-morisawa-bizud-mincho
    need "the brush font" 'ls /usr/share/fonts/truetype/kouzan-mouhitsu' fonts-kouzan-mouhitsu
    need "OpenGL" '/sbin/ldconfig -p | grep -q libGL.so.1' libgl1 libgl1-mesa-dri
}

prepare_headless_window() {
    need "a screen without a monitor" 'command -v Xvfb' xvfb
}
