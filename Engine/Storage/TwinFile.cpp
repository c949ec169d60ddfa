#include "Engine/Storage/TwinFile.h"

#include "Engine/Content/Checksum.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace {

constexpr double SecondsBetweenTries = 30;
constexpr const char* Sum = "checkSum";

std::string Sealed(Value document) {
  std::string sum = ChecksumOf(WriteJson(document));
  document[Sum] = std::move(sum);
  return WriteJson(document);
}

/// Removes the check sum. False if it does not fit the document.
bool Unseal(Value& document) {
  const Value sum = document.IsMap() ? std::as_const(document)[Sum] : Value();
  if (sum.IsNone()) return true;
  document.Entries().Remove(Sum);
  return sum.ToText() == ChecksumOf(WriteJson(document));
}

Value ReadOrSetAside(const std::string& file, const TwinFile::Test& isWhole) {
  if (!Files::Exists(file)) return {};
  Files::MakePrivate(file);  // earlier versions did not
  Value document = ParseJson(Files::Read(file).value_or(""));
  if (Unseal(document) && isWhole(document)) return document;
  Log::Error(Format("{0} is damaged and is set aside as {0}.broken", file));
  Files::Rename(file, file + ".broken");
  return {};
}

}  // namespace

TwinFile::TwinFile(const std::string& name) : _file(name + ".json"), _spare(name + ".spare.json") {}

TwinFile::~TwinFile() {
  if (!IsWritten()) Write();
  _nextTry.Cancel();
}

Value TwinFile::Read(const Test& isWhole) {
  Value first = ReadOrSetAside(_file, isWhole), spare = ReadOrSetAside(_spare, isWhole);
  if (first.IsNone() && !spare.IsNone())
    Log::Warning(Format("{0} is made anew from {1}", _file, _spare));
  Value document = first.IsNone() ? std::move(spare) : std::move(first);
  if (!document.IsMap()) return document;
  std::string text = Sealed(document);
  if (Files::Read(_file) != text || Files::Read(_spare) != text) Write(document);
  return document;
}

void TwinFile::Write(const Value& document) {
  _unwritten = Sealed(document);
  Write();
}

void TwinFile::Write() {
  _nextTry.Cancel();
  if (Files::Write(_file, _unwritten) && Files::Write(_spare, _unwritten))
    _unwritten.clear();
  else
    _nextTry = Timers::AfterReal(SecondsBetweenTries, [this] { Write(); });
}
