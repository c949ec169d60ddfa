#include "Engine/Sound/SoundFile.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

namespace {

// A few hostile bytes could otherwise ask for days of sound.
constexpr int HighestRate = 192'000, MostChannels = 2;
constexpr std::int64_t MostSamples = 100'000'000;  // nearly twenty minutes

bool IsUsual(const SoundFile::Take& take) {
  return take.rate > 0 && take.rate <= HighestRate && take.channels > 0 &&
         take.channels <= MostChannels && take.moments >= 0 &&
         take.moments <= MostSamples / take.channels;
}

}  // namespace

std::unique_ptr<SoundFile> SoundFile::Open(std::shared_ptr<const std::string> bytes) {
  std::unique_ptr<SoundFile> file(new SoundFile(std::move(bytes)));
  return file->ReadHeads() ? std::move(file) : nullptr;
}

bool SoundFile::ReadHeads() {
  if (ov_open_callbacks(this, &_file, nullptr, 0, {&ReadBytes, &SeekByte, nullptr, &TellByte}) != 0)
    return false;
  for (int i = 0; i < ov_streams(&_file); ++i) {
    const vorbis_info& info = *ov_info(&_file, i);
    _takes.push_back({info.channels, static_cast<int>(info.rate), ov_pcm_total(&_file, i)});
  }
  return std::ranges::all_of(_takes, IsUsual);
}

bool SoundFile::HasNote(std::string_view note) {
  const vorbis_comment& notes = *ov_comment(&_file, 0);
  std::span<char*> all(notes.user_comments, static_cast<std::size_t>(notes.comments));
  return std::ranges::find(all, note) != all.end();
}

void SoundFile::GoTo(int take, std::int64_t moment) {
  _take = take;
  moment = std::clamp<std::int64_t>(moment, 0, _takes[static_cast<std::size_t>(take)].moments);
  for (int i = 0; i < take; ++i) moment += _takes[static_cast<std::size_t>(i)].moments;
  ov_pcm_seek(&_file, moment);
}

std::size_t SoundFile::Read(std::span<std::int16_t> samples) {
  std::size_t done = 0;
  while (done < samples.size()) {
    std::span<std::int16_t> rest = samples.subspan(done);
    int take = 0;
    long size = ov_read(&_file, reinterpret_cast<char*>(rest.data()),
                        static_cast<int>(rest.size_bytes()), 0, 2, 1, &take);
    if (size <= 0 || take != _take) break;
    done += static_cast<std::size_t>(size) / sizeof(std::int16_t);
  }
  return done;
}

std::size_t SoundFile::ReadBytes(void* into, std::size_t size, std::size_t count, void* self) {
  auto& file = *static_cast<SoundFile*>(self);
  std::size_t taken = std::min(size * count, file._bytes->size() - file._at);
  std::memcpy(into, file._bytes->data() + file._at, taken);
  file._at += taken;
  return size ? taken / size : 0;
}

int SoundFile::SeekByte(void* self, ogg_int64_t offset, int whence) {
  auto& file = *static_cast<SoundFile*>(self);
  auto size = static_cast<ogg_int64_t>(file._bytes->size());
  ogg_int64_t from = whence == SEEK_END ? size : whence == SEEK_CUR ? TellByte(self) : 0;
  if (from + offset < 0 || from + offset > size) return -1;
  file._at = static_cast<std::size_t>(from + offset);
  return 0;
}

long SoundFile::TellByte(void* self) {
  return static_cast<long>(static_cast<SoundFile*>(self)->_at);
}
