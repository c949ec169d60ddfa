#pragma once

#include <string>
#include <string_view>
#include <vector>

/// One kind of what comes from outside, and who takes it in. The table of each family stands at the
/// end of its file:
///   const Targets formats({{"picture", Form::Bytes, DecodeIt, SomePictures}});
struct Target {
  enum class Form { Bytes, Json };  ///< how inputs are varied

  std::string_view name;
  Form form = Form::Bytes;
  /// Anything that goes wrong ends the program, through the sanitizers or `Require`.
  void (*feed)(std::string_view input) = nullptr;
  /// Good inputs to begin with.
  std::vector<std::string> (*seeds)() = nullptr;
};

class Targets {
 public:
  explicit Targets(std::vector<Target> family);
  static const std::vector<Target>& All();
};

/// Ends the program with what has gone wrong; the fuzzer keeps the input.
void Require(bool holds, std::string_view problem);
