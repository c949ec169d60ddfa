#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A kind of input from outside, and the function that takes it. Each family's file ends with its
/// table:
///   const Targets formats({{"picture", Form::Bytes, DecodeIt, SomePictures}});
struct Target {
  enum class Form { Bytes, Json };  ///< how inputs are varied

  std::string_view name;
  Form form = Form::Bytes;
  /// Takes one input. Any fault ends the program, through the sanitizers or `Require`.
  void (*feed)(std::string_view input) = nullptr;
  /// Good inputs to begin with.
  std::vector<std::string> (*seeds)() = nullptr;
};

class Targets {
 public:
  explicit Targets(std::vector<Target> family);
  static const std::vector<Target>& All();
};

/// Ends the program with `problem` unless `holds`. The fuzzer keeps the input.
void Require(bool holds, std::string_view problem);
