# Shared by play, test, bench and balance: installs missing packages, builds projects, and runs the game in a window.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
# Without a graphics card, the allocation of memory takes a large part of each start. Huge pages make it faster.
export GLIBC_TUNABLES="${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}"

say() { echo "$*" >&2; }

# Installs missing packages on Debian or Ubuntu. The arguments are pairs: the name of a package, and its purpose.
install_package() {
  local wanted="" reasons=""
  while [ $# -gt 0 ]; do
    dpkg -s "$1" >/dev/null 2>&1 || { wanted="$wanted $1"; reasons="$reasons
  $1: $2"; }
    shift 2
  done
  [ -n "$wanted" ] || return 0
  local sudo=""
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || { say "These packages are missing, and only an administrator can install them:$reasons"; return 1; }
    sudo=sudo
  fi
  say "Installing what the game's window needs:$reasons"
  $sudo apt-get update -qq >/dev/null 2>&1 || true
  # shellcheck disable=SC2086
  $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $wanted >/dev/null 2>&1 ||
    { say "That did not work. Install them by hand: apt-get install$wanted"; return 1; }
}

# Installs the libraries for the game's window, and a virtual screen if there is no display.
need_window() {
  command -v dotnet >/dev/null || { say "The game needs the .NET 10 SDK: https://dotnet.microsoft.com/download"; exit 1; }
  [ "$(uname)" = Linux ] && command -v apt-get >/dev/null || return 0
  install_package \
    libgl1 "draws the picture" libgl1-mesa-dri "draws it without a graphics card too" \
    libx11-6 "opens the window" libxrandr2 "knows the screens" libxinerama1 "knows several screens" \
    libxcursor1 "shows the pointer" libxi6 "reads mouse and keyboard" || exit 1
  has_display || install_package xvfb "a virtual screen, because this machine has no display" xauth "lets the game onto it" || exit 1
}

has_display() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Builds a project, and prints warnings and errors. "publish" and its options create the program for players.
build() {
  local log
  log=$(mktemp)
  if dotnet "${2:-build}" "$1" -c Release -v quiet "${@:3}" >"$log" 2>&1; then
    grep -E ": warning " "$log" | sort -u >&2
    rm -f "$log"
    return 0
  fi
  { grep -E ": error " "$log" || tail -n 20 "$log"; } | sort -u | head -n 40 >&2
  rm -f "$log"
  return 1
}

# Runs the latest build, or the program in the variable "game".
run_in_window() {
  local game=${game:-dotnet src/Desktop/bin/Release/net10.0/Vornhaven.dll}
  if has_display; then $game "$@"; return; fi
  say "There is no display: the game runs on a virtual screen."
  xvfb-run -a -s "-screen 0 2560x1440x24" $game "$@"
}
