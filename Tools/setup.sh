# Sourced by ./play and ./test: brings a fresh Debian 12 to where the project builds.
[[ $- == *i* ]] || set -euo pipefail  # a shell in which somebody types must outlive a failure
cd "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(
  clang-19 clang-format-19 llvm-19 libclang-rt-19-dev mold ccache cmake ninja-build pkgconf
  libsdl2-dev libx11-dev libgles-dev libegl-dev libgl1-mesa-dri libopenal-dev libvorbis-dev
  libpango1.0-dev libfreetype-dev libfontconfig-dev libpng-dev libturbojpeg0-dev
  libfmt-dev nlohmann-json3-dev libcurl4-openssl-dev libarchive-dev libsqlite3-dev
  libicu-dev libssl-dev
  libdecor-0-plugin-1-cairo
  libgtest-dev libgmock-dev libbenchmark-dev xvfb xauth
  python3 python3-pil python3-numpy librsvg2-bin
  abcmidi fluidsynth fluid-soundfont-gm sox vorbis-tools ffmpeg
  fonts-noto-core fonts-noto-cjk fonts-woowa-bm fonts-quicksand fonts-eurofurence fonts-mplus
  fonts-lemonada
)

install_packages() {
  local missing apt=(env DEBIAN_FRONTEND=noninteractive apt-get -q -o DPkg::Lock::Timeout=600)
  mapfile -t missing < <(comm -23 <(printf '%s\n' "${packages[@]}" | sort) \
    <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort))
  ((${#missing[@]})) || return 0
  ((EUID == 0)) || apt=(sudo "${apt[@]}")
  "${apt[@]}" update
  "${apt[@]}" install -y --no-install-recommends "${missing[@]}"
}

# Two terminals may play and test at once: the second waits for what the first one makes.
alone_in() {
  mkdir -p "$1"
  flock -o "$@"
}

# build PRESET [TARGET...]
build() {
  if [[ ! -f build/$1/build.ninja ]]; then
    local -A processor_minutes=([play]=25 [test]=95 [fuzz]=40)
    echo "A first build takes about $((processor_minutes[$1] / $(nproc) + 1)) minutes here," \
      "the first pictures and sounds $((60 / $(nproc) + 1)) more; later ones, seconds."
    cmake --preset "$1"
  fi
  alone_in "build/$1" cmake --build --preset "$1" ${2:+--target "${@:2}"}
}

build_content() {
  [[ ! -f Tools/content/build.py ]] || alone_in build/content /usr/bin/python3 Tools/content/build.py "$@"
}

install_packages
