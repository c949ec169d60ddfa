#pragma once

#include <cstdint>
#include <string>

/// Corrects the checksums of a changed Ogg file, which would be refused otherwise.
inline std::string SealedOgg(std::string file) {
  constexpr std::uint32_t Polynomial = 0x04C11DB7;
  constexpr std::size_t ChecksumAt = 22, SegmentsAt = 26, HeaderSize = 27;
  auto byte = [&](std::size_t at) { return static_cast<unsigned char>(file[at]); };
  for (std::size_t page = file.find("OggS"); page != file.npos; page = file.find("OggS", page)) {
    if (page + HeaderSize > file.size()) break;
    std::size_t end = page + HeaderSize + byte(page + SegmentsAt);
    for (std::size_t i = page + HeaderSize, table = end; i < table && i < file.size(); ++i)
      end += byte(i);
    if (end > file.size()) break;
    file.replace(page + ChecksumAt, 4, 4, '\0');
    std::uint32_t sum = 0;
    for (std::size_t i = page; i < end; ++i) {
      sum ^= std::uint32_t{byte(i)} << 24;
      for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? Polynomial : 0);
    }
    for (int i = 0; i < 4; ++i) file[page + ChecksumAt + i] = static_cast<char>(sum >> 8 * i);
    page = end;
  }
  return file;
}
