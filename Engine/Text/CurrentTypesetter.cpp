#include "Engine/Text/CurrentTypesetter.h"

#include "Engine/Core/Reset.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Terms.h"
#include "Engine/Text/Typesetter.h"
#include "Engine/Text/Wording.h"

namespace {

std::unique_ptr<Typesetter> current;
bool isRealWanted = false;

const Reset resetCurrentTypesetter([] {
  current.reset();
  isRealWanted = false;
});

}  // namespace

void UseRealTypesetter() { isRealWanted = true; }

Typesetter& Typesetter::Current() {
  if (current) return *current;
  DrawDevice* device = DrawDevice::Current();
  current = device && (isRealWanted || !device->IsSilent())
                ? MakeTypesetter(*device, Files::Packaged("build/content/Fonts"))
                : MakeSilentTypesetter();
  current->SetLanguage(Terms::FaceLanguage());
  Terms::LanguageChanged().Add([] { Current().SetLanguage(Terms::FaceLanguage()); });
  return *current;
}
