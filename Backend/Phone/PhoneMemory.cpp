#include "Backend/Phone/PhoneMemory.h"

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace {

constexpr const char* PhoneFile = "Phone.json";

}  // namespace

PhoneMemory PhoneMemory::Load() {
  Value stored = ParseJson(Files::Read(PhoneFile).value_or("{}"));
  return stored.IsMap() ? ToRecord<PhoneMemory>(stored, PhoneFile) : PhoneMemory();
}

void PhoneMemory::Save() const { Files::WriteLater(PhoneFile, WriteJson(ToValue(*this), true)); }
