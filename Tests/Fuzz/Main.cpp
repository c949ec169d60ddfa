// fuzz TARGET FOLDER [OPTION...]: libFuzzer's program, for one target of the table.
// fuzz good-inputs: plays those of all targets once.

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include <sys/wait.h>
#include <unistd.h>

#include "Engine/Content/Checksum.h"
#include "Engine/Storage/Files.h"
#include "Tests/Fuzz/JsonMutator.h"
#include "Tests/Fuzz/Target.h"

namespace {

const Target* chosen = nullptr;

[[noreturn]] void ListTargets() {
  std::printf("fuzz TARGET FOLDER [OPTION OF LIBFUZZER...]\n\nTargets:\n");
  for (const Target& target : Targets::All())
    std::printf("  %s\n", std::string(target.name).c_str());
  std::exit(2);
}

/// Names inputs by their checksums, as the fuzzer does.
void PutSeeds(const std::string& folder) {
  std::filesystem::create_directories(folder);
  for (const std::string& seed : chosen->seeds()) {
    std::string path =
        std::filesystem::absolute(folder) / ("seed-" + ChecksumOf(seed).substr(0, 16));
    Files::Write(path, seed);
  }
}

/// Gives each target a process of its own, as if it were fuzzed.
[[noreturn]] void PlayGoodInputs() {
  int failures = 0;
  for (const Target& target : Targets::All()) {
    const pid_t player = fork();
    if (player == 0) {
      const std::vector<std::string> inputs = target.seeds();
      for (const std::string& input : inputs) target.feed(input);
      std::exit(inputs.empty());
    }
    int status = 0;
    if (player > 0 && waitpid(player, &status, 0) == player && status == 0) continue;
    std::fprintf(stderr, "The target %s has no good inputs, or one fails\n",
                 std::string(target.name).c_str());
    ++failures;
  }
  std::exit(failures > 0);
}

}  // namespace

/// Ends without destructors: what the inputs have created would be destroyed in a random order.
extern "C" void exit(int code) noexcept {
  std::fflush(nullptr);
  std::_Exit(code);
}

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  char** words = *arguments;
  if (*count == 2 && words[1] == std::string_view("good-inputs")) PlayGoodInputs();
  for (const Target& target : Targets::All()) {
    if (*count > 2 && target.name == words[1]) chosen = &target;
  }
  if (!chosen) ListTargets();
  if (std::string folder = words[2]; !std::filesystem::is_regular_file(folder)) PutSeeds(folder);
  words[1] = words[0];  // hides the target's name from libFuzzer
  ++*arguments;
  --*count;
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  chosen->feed({reinterpret_cast<const char*>(data), size});
  return 0;
}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t most);

extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size,
                                               std::size_t most, unsigned seed) {
  if (chosen->form == Target::Form::Json) {
    std::string varied = JsonMutator(seed).Vary({reinterpret_cast<char*>(data), size});
    if (!varied.empty() && varied.size() <= most) {
      std::ranges::copy(varied, data);
      return varied.size();
    }
  }
  return LLVMFuzzerMutate(data, size, most);
}

extern "C" std::size_t LLVMFuzzerCustomCrossOver(const std::uint8_t* first, std::size_t firstSize,
                                                 const std::uint8_t* second, std::size_t secondSize,
                                                 std::uint8_t* into, std::size_t most,
                                                 unsigned seed) {
  if (chosen->form != Target::Form::Json) return 0;
  std::string mixed = JsonMutator(seed).Mix({reinterpret_cast<const char*>(first), firstSize},
                                            {reinterpret_cast<const char*>(second), secondSize});
  if (mixed.size() > most) return 0;
  std::ranges::copy(mixed, into);
  return mixed.size();
}

namespace {

std::vector<Target>& Table() {
  static std::vector<Target> table;
  return table;
}

}  // namespace

Targets::Targets(std::vector<Target> family) {
  Table().insert(Table().end(), family.begin(), family.end());
}

const std::vector<Target>& Targets::All() { return Table(); }

void Require(bool holds, std::string_view problem) {
  if (holds) return;
  std::fprintf(stderr, "\nFAULT: %s\n", std::string(problem).c_str());
  std::abort();
}
