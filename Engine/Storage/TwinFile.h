#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Value.h"
#include "Engine/Time/Timers.h"

/// A small document that nobody could replace, such as who the player is. It lies in two files,
/// each with a check sum, so that the damage of one is noticed and mended from the other. What
/// cannot be written is tried again.
class TwinFile {
 public:
  /// Whether a document can be what it is taken for; also one from before there were check sums.
  using Test = std::function<bool(const Value&)>;

  /// "NAME.json", and beside it "NAME.spare.json".
  explicit TwinFile(const std::string& name);
  ~TwinFile();
  TwinFile(const TwinFile&) = delete;

  /// None when there is none. A damaged file is set aside, and both are whole afterwards.
  Value Read(const Test& isWhole);
  /// A map.
  void Write(const Value& document);
  bool IsWritten() const { return _unwritten.empty(); }

 private:
  void Write();

  const std::string _file, _spare;
  std::string _unwritten;  // the text that is still to reach both files
  Timer _nextTry;
};
