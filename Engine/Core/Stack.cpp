#include "Engine/Core/Stack.h"

#include <algorithm>
#include <cstdint>
#include <mutex>
#include <unordered_map>
#include <vector>

#include <cxxabi.h>
#include <dlfcn.h>
#include <elf.h>
#include <execinfo.h>
#include <fcntl.h>
#include <link.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Engine/Core/Ref.h"

namespace {

/// This program's functions, from the symbol table of its file. The dynamic linker knows only
/// exported ones, and the bodies of coroutines never are.
class OwnFunctions {
 public:
  OwnFunctions() {
    int file = open("/proc/self/exe", O_RDONLY | O_CLOEXEC);
    struct stat facts{};
    if (file < 0 || fstat(file, &facts) < 0) return;
    void* start = mmap(nullptr, facts.st_size, PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    if (start != MAP_FAILED) List(static_cast<const char*>(start));  // its names are read later
  }

  /// Null for an address outside of all functions.
  const char* NameAt(std::uintptr_t address) const {
    auto next = std::ranges::upper_bound(_functions, address, {}, &Function::start);
    if (next == _functions.begin() || address >= next[-1].end) return nullptr;
    return next[-1].name;
  }

 private:
  struct Function {
    std::uintptr_t start, end;
    const char* name;
  };

  void List(const char* file) {
    auto header = reinterpret_cast<const ElfW(Ehdr)*>(file);
    auto sections = reinterpret_cast<const ElfW(Shdr)*>(file + header->e_shoff);
    for (int i = 0; i < header->e_shnum; ++i) {
      if (sections[i].sh_type != SHT_SYMTAB) continue;
      const char* names = file + sections[sections[i].sh_link].sh_offset;
      auto symbol = reinterpret_cast<const ElfW(Sym)*>(file + sections[i].sh_offset);
      auto end = symbol + sections[i].sh_size / sizeof *symbol;
      for (; symbol < end; ++symbol) {
        if (ELF64_ST_TYPE(symbol->st_info) != STT_FUNC || !symbol->st_size) continue;
        _functions.push_back(
            {symbol->st_value, symbol->st_value + symbol->st_size, names + symbol->st_name});
      }
    }
    std::ranges::sort(_functions, {}, &Function::start);
  }

  std::vector<Function> _functions;
};

std::string FunctionAt(void* address) {
  static const OwnFunctions& own = *new OwnFunctions;
  Dl_info info;
  link_map* library = nullptr;
  if (!dladdr1(address, &info, reinterpret_cast<void**>(&library), RTLD_DL_LINKMAP)) return "";
  const char* name = info.dli_sname;
  if (library && !*library->l_name) {  // the program itself has no name
    name = own.NameAt(reinterpret_cast<std::uintptr_t>(address) - library->l_addr);
  }
  return name ? ReadableName(name) : "";
}

}  // namespace

std::string CallStack() {
  // Never destroyed, because the last objects of the program may still log errors.
  static auto& names = *new std::unordered_map<void*, std::string>;
  static auto& mutex = *new std::mutex;
  constexpr int Depth = 40;
  void* addresses[Depth];
  int count = backtrace(addresses, Depth);
  std::string stack;
  std::lock_guard lock(mutex);
  for (int i = 1; i < count; ++i) {
    void* call = static_cast<char*>(addresses[i]) - 1;  // the call returns to just behind it
    auto [name, isNew] = names.try_emplace(call);
    if (isNew) name->second = FunctionAt(call);
    if (!name->second.empty()) stack += name->second + '\n';
  }
  return stack;
}
