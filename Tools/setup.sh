# Sourced by ./play, ./test and the tools. Installs what the project needs on a Debian 12 or 13.
[[ $- == *i* ]] || set -euo pipefail  # an interactive shell must survive a failure
cd "$(dirname "${BASH_SOURCE[0]}")/.."

to_compile=(
  clang-19 mold ccache cmake ninja-build pkgconf
  libsdl2-dev libx11-dev libgles-dev libegl-dev libgl1-mesa-dri libopenal-dev libvorbis-dev
  libpango1.0-dev libfreetype-dev libfontconfig-dev libpng-dev libturbojpeg0-dev libwebp-dev
  libfmt-dev libcurl4-openssl-dev libarchive-dev libsqlite3-dev
  libicu-dev libssl-dev
  libdecor-0-plugin-1-cairo
)
to_make_content=(
  python3 python3-pil python3-numpy librsvg2-bin webp
  abcmidi fluidsynth fluid-soundfont-gm sox vorbis-tools
  fonts-noto-core fonts-noto-cjk fonts-woowa-bm fonts-quicksand fonts-eurofurence fonts-mplus
  fonts-lemonada fonts-symbola
)
if [[ ${only_to:-} != play ]]; then
  to_compile+=(libclang-rt-19-dev libgtest-dev libgmock-dev libbenchmark-dev)
  to_make_content+=(clang-format-19 llvm-19 xvfb xauth)
fi

# Shows the name of a step and its progress in one line, from lines such as "[ 12%] Linking" of a
# command. In a log file, only the name appears, once. All other lines are passed on.
show_progress() {
  local line share wipe='' is_told=
  [[ ! -t 1 ]] || wipe=$'\r\e[K'
  while IFS= read -r line; do
    if [[ $line =~ ^\[\ *([0-9]+)%\]|^[dp][lm]status:[^:]*:([0-9]+) ]]; then
      share=${BASH_REMATCH[1]}${BASH_REMATCH[2]}
      [[ -z $wipe ]] || printf '%s%s: %s %%' "$wipe" "$1" "$share"
      [[ $wipe$is_told ]] || echo "$1"
      is_told=1
    elif [[ ! $line =~ ^'-- '|^'ninja: no work' ]]; then  # usual messages of CMake and Ninja
      printf '%s%s\n' "$wipe" "$line"
    fi
  done
  printf %s "$wipe"
}

# follow STEP COMMAND... runs a command with a progress line.
follow() {
  "${@:2}" | show_progress "$1"
  return "${PIPESTATUS[0]}"
}

find_missing() {
  comm -23 <(printf '%s\n' "$@" | sort) \
    <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort)
}

# install_packages PACKAGE... asks for a password once, at the start.
install_packages() {
  local root=()
  ((EUID == 0)) || root=(sudo ${beside_build:+-n})
  "${root[@]}" bash -s -- "$@" <Tools/install-packages  # root may not reach a home on a network
}

# Waits for the installation in the background, which cannot ask for a password or show an error.
# Installs here what is missing after it.
finish_installing() {
  [[ ${installing:-} ]] || return 0
  ! kill -0 "$installing" 2>/dev/null ||
    follow 'Installing packages' tail -f -n 1 --pid="$installing" build/installing.txt
  local missing  # tells more than `wait`, which fails in a subshell
  missing=$(find_missing "${to_make_content[@]}")
  [[ ! $missing ]] || follow 'Installing packages' install_packages $missing
  installing=
}

# alone_in FOLDER COMMAND... waits while another terminal builds in the same folder.
alone_in() {
  mkdir -p "$1"
  flock -o "$@"
}

# find_edited FOLDER writes `edited.txt` there, with the files that have uncommitted changes:
# `Compiling.cmake` compiles them alone.
find_edited() {
  {
    git diff --name-only HEAD -- '*.cpp'
    git ls-files --others --exclude-standard -- '*.cpp'
  } >"$1/edited.new" 2>/dev/null || true  # there is no list outside a clone
  cmp -s "$1/edited.new" "$1/edited.txt" || cp "$1/edited.new" "$1/edited.txt"
}

# fit_into_memory PRESET prints the option that lets only as many compilers run as fit into the free
# memory. Each needs up to 350 MB, or 600 MB with sanitizers.
fit_into_memory() {
  local each=350000 fitting
  [[ $1 == play ]] || each=600000
  fitting=$(awk -v each=$each '/^MemAvailable:/ { print int($2 / each) }' /proc/meminfo)
  ((fitting > 0)) || fitting=1
  ((fitting >= ${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc) + 2})) || echo "--parallel $fitting"
}

# CMake reports new files as errors ("GLOB mismatch!"), so the progress line gets its errors too.
compile() {
  alone_in "build/$1" \
    cmake --build --preset "$1" $(fit_into_memory "$1") ${2:+--target "${@:2}"} 2>&1
}

# build PRESET [TARGET...]
build() {
  local cache="build/$1/CMakeCache.txt"
  mkdir -p "build/$1"
  find_edited "build/$1"
  # In a clone that was moved or copied, the cache still names the old place.
  if [[ ! $(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache" 2>/dev/null) -ef . ]]; then
    alone_in "build/$1" cmake --fresh --preset "$1" >/dev/null
  elif [[ ! -f build/$1/build.ninja ]]; then
    alone_in "build/$1" cmake "build/$1" >/dev/null
  fi
  NINJA_STATUS='[%p] ' follow "Compiling, preset $1" compile "$@"
}

# Without `-o`, the part of build.py that runs on beside the game keeps the lock.
build_content() {
  mkdir -p build/content
  finish_installing
  flock -n build/content true || echo 'Waiting for an earlier start, which still makes pictures and sounds'
  follow 'Making pictures and sounds' flock build/content /usr/bin/python3 Tools/content/build.py "$@"
}

if ! type dpkg-query apt-get &>/dev/null; then
  echo 'Brindlewick needs Debian 12 or 13: it is built with their packages' >&2
  return 1
fi
missing=$(find_missing "${to_compile[@]}")
if [[ $missing ]]; then
  follow 'Installing packages' install_packages $missing
  rm -f build/*/build.ninja  # CMake had left out what needs these packages
fi
missing=$(find_missing "${to_make_content[@]}")
if [[ $missing ]]; then
  ((EUID == 0)) || sudo true  # now, because the build's progress line would hide the question
  mkdir -p build
  # In the background, while the first files are compiled.
  beside_build=1 install_packages $missing >build/installing.txt 2>&1 &
  installing=$!
fi
