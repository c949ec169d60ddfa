#include "Engine/Core/Counted.h"

#include <cstdlib>
#include <memory>
#include <stdexcept>

#include <cxxabi.h>
#include <sys/single_threaded.h>

#include "Engine/Core/Log.h"

Life::Life() {
  static std::atomic<std::uint32_t> last = 0;
  _number = ++last;
}

void Life::Forget() {
  // Without threads, a plain count is enough and faster. The standard library does the same.
  std::uint32_t before = _remembered.load(std::memory_order_relaxed);
  if (__libc_single_threaded)
    _remembered.store(before - 1, std::memory_order_relaxed);
  else
    before = _remembered.fetch_sub(1, std::memory_order_acq_rel);
  if (before == 1) delete this;
}

Counted::~Counted() {
  if (_life->_kept > 1)
    Log::Error("An object ended while a task of its own runs: it needs an Owner");
  _life->_state = Life::State::Gone;
  _life->Forget();
}

void Counted::Release() {
  if (--_life->_kept == 0) delete this;
}

std::string ReadableName(const char* typeName) {
  int status = 0;
  std::unique_ptr<char, void (*)(void*)> name(
      abi::__cxa_demangle(typeName, nullptr, nullptr, &status), std::free);
  return name ? name.get() : typeName;
}

void ThrowGone(const std::type_info& refType) {
  std::string name = ReadableName(refType.name());  // "Ref<Board>"
  throw std::logic_error("The " + name.substr(4, name.size() - 5) +
                         " that is used does not exist (any more)");
}
