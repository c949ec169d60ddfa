#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Value.h"
#include "Engine/Time/Timers.h"

/// A small document that could not be replaced, such as who the player is. It is kept in two files
/// with check sums, so that damage to one is noticed and repaired from the other. Failed writes are
/// tried again.
class TwinFile {
 public:
  /// Whether a document makes sense. Also judges old documents, which have no check sum.
  using Test = std::function<bool(const Value&)>;

  /// "NAME.json", and beside it "NAME.spare.json".
  explicit TwinFile(const std::string& name);
  ~TwinFile();
  TwinFile(const TwinFile&) = delete;

  /// None if neither file is whole. Damaged files are set aside and written again from the other
  /// one.
  Value Read(const Test& isWhole);
  /// `document` is a map.
  void Write(const Value& document);
  bool IsWritten() const { return _unwritten.empty(); }

 private:
  void Write();

  const std::string _file, _spare;
  std::string _unwritten;  // the text that is still to reach both files
  Timer _nextTry;
};
