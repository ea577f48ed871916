# Sourced by play, test and the continuous build: brings what a fresh Debian or Ubuntu machine lacks.

need() { # need "what for" test-command package...
    local what=$1 check=$2; shift 2
    if eval "$check" >/dev/null 2>&1; then return; fi
    echo "Installing $what: $*"
    local sudo=""; [ "$(id -u)" = 0 ] || sudo=sudo
    if ! command -v apt-get >/dev/null; then
        echo "Please install $what ($*) with your system's package manager." >&2
        return 1
    fi
    [ -n "${PACKAGES_FRESH:-}" ] || { $sudo apt-get update -qq; PACKAGES_FRESH=1; }
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq "$@" >/dev/null
}

prepare_build() {
    need ".NET 10" 'dotnet --list-sdks | grep -q "^1[0-9]\."' dotnet-sdk-10.0
}

prepare_window() {
    need "the Japanese text font" 'ls /usr/share/fonts/truetype/bizud-mincho' fonts-morisawa-bizud-mincho
    need "the brush font" 'ls /usr/share/fonts/truetype/kouzan-mouhitsu' fonts-kouzan-mouhitsu
    need "OpenGL" 'ldconfig -p | grep -q libGL.so.1' libgl1 libgl1-mesa-dri
}

prepare_headless_window() {
    need "a screen without a monitor" 'command -v Xvfb && command -v xdotool' xvfb xdotool
}
