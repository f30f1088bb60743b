# Shared by ./play, ./serve, ./check, ./dev and .ci/run.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

command -v dotnet >/dev/null || { echo "Brimvale needs the .NET 10 SDK: https://dotnet.microsoft.com/download/dotnet/10.0" >&2; exit 1; }

# The developers' commands.
dev=artifacts/bin/Brimvale.Dev/release/brimvale-dev.dll

# in_turn COMMAND...: runs what builds, one at a time in this tree.
in_turn() (
  mkdir -p "$root/artifacts" && exec 9>"$root/artifacts/lock"
  if command -v flock >/dev/null; then flock -n 9 || { echo "Waiting for another build..." >&2 && flock 9; }; fi
  "$@"
)

# quietly VERB PROJECT_OR_SOLUTION [OPTION...]: that command of dotnet, silent unless it fails. Its servers live on, but don't keep the turn.
quietly() {
  local log
  log=$(dotnet "$1" "$root/$2" "${@:3}" -c Release -v quiet -tl:off -clp:NoSummary 2>&1 9>&-) && return
  awk '!seen[$0]++' <<<"$log" >&2
  if [[ $log == *"error IDE"* ]]; then echo 'What is called IDE... is mended by "dotnet format PROJECT --include FILE".' >&2; fi
  return 1
}

# remake PROGRAM VERB PROJECT_OR_SOLUTION [OPTION...]: makes the program by that command of dotnet.
remake() {
  local folder=$root/${1%/*}
  # A file that a full disk or Ctrl+C has cut short is newer than its source, and would pass for up to date.
  if [[ -f $folder/building ]]; then find "$folder" -type f -newer "$folder/building" -exec rm -f {} +; fi
  # The stamp bears the time at which the build began, so that an edit made meanwhile is not missed.
  mkdir -p "$folder" && rm -f "$folder/built" && touch "$folder/building"
  quietly "${@:2}" && mv "$folder/building" "$folder/built"
}

# is_made PROGRAM VERB PROJECT: whether nothing that goes into the program has changed since.
is_made() {
  local stamp=$root/${1%/*}/built
  [[ -f $root/$1 && -f $stamp && -z $(find "$root"/{src,"${3%%/*}",Directory.*,global.json} -newer "$stamp" -print -quit) ]]
}

# make_if_changed PROGRAM VERB PROJECT [OPTION...]: remakes it unless it is made, which another command may do before our turn comes.
make_if_changed() { is_made "$@" || in_turn remake_if_changed "$@"; }
remake_if_changed() { is_made "$@" || { echo "Building Brimvale..." >&2; remake "$@"; }; }

# publish_if_changed PROJECT FOLDER PROGRAM [OPTION...]: makes the folder a program that starts fast.
# MSBuild would take an apostrophe or a comma in the path for the end of a text.
publish_if_changed() {
  local path=${root//\'/%27}
  make_if_changed "$2/$3" publish "$1" -p:PublishReadyToRun=true -o "${path//,/%2C}/$2" "${@:4}"
}

# install_packages NAME...: installs those Debian packages that are missing. Other systems bring their own.
install_packages() {
  command -v dpkg-query >/dev/null || return 0
  local missing=() as_root=() package
  for package; do
    dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  ((${#missing[@]})) || return 0
  ((EUID == 0)) || as_root=(sudo)
  echo "Installing ${missing[*]}" >&2
  "${as_root[@]}" apt-get update -qq >&2
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >&2
}

# What the window, OpenGL and the text painter load at run time.
need_window_libraries() {
  install_packages libgl1 libgl1-mesa-dri libglx-mesa0 libfontconfig1 libx11-6 libxcursor1 libxi6 libxinerama1 libxrandr2
}

# Where Windows programs run: Wine, with a Windows folder of its own.
prepare_wine() {
  install_packages wine wine64
  export WINEPREFIX=$root/artifacts/wine WINEARCH=win64 WINEDEBUG=-all
  # Its memory cannot be mapped twice, as the runtime would like to.
  export DOTNET_EnableWriteXorExecute=0
  wineboot --init >/dev/null 2>&1
}

has_screen() { [[ $OSTYPE != linux* || -n ${DISPLAY:-}${WAYLAND_DISPLAY:-} ]]; }

# on_screen COMMAND...: runs it on the machine's screen, or on a virtual one where there is none.
on_screen() {
  need_window_libraries
  if has_screen; then
    "$@"
  else
    install_packages xvfb xauth
    xvfb-run --auto-servernum --server-args='-screen 0 2560x2048x24' "$@"
  fi
}

# on_loopback COMMAND...: runs it in a network of its own, from which nothing gets out. That takes root, or user namespaces.
on_loopback() {
  local in_network=(unshare) as_user=()
  install_packages iproute2
  if ((EUID == 0)); then
    :
  elif unshare --map-root-user --net ip link set lo up 2>/dev/null; then
    in_network+=(--map-root-user)
  else
    # Ubuntu keeps such namespaces from its users. There root makes the network, and the command goes on as its user. A pipe hands over the
    # environment, which may hold secrets: sudo logs its arguments. It is the standard input, the only one that sudo leaves open.
    exec < <(export -p)
    in_network=(sudo unshare) as_user=(setpriv --reuid "$EUID" --regid "$(id -g)" --init-groups env -i
      bash -c 'source /dev/stdin && exec "$@" </dev/null' bash)
  fi
  "${in_network[@]}" --net sh -c 'ip link set lo up && exec "$@"' sh "${as_user[@]}" "$@"
}
