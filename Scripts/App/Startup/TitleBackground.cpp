#include "Scripts/App/Startup/TitleBackground.h"

#include <algorithm>
#include <cctype>

#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(TitleBackground)

void TitleBackground::OnStarted() {
  RefreshLogo("");
  Events::AddListener(this, &TitleBackground::OnToggleLogo);
}

void TitleBackground::RefreshLogo(std::string language) {
  if (!_logoRenderer) return;
  if (language.empty()) language = LanguageManager::CurrentLanguageShortcode();
  std::string name = "TitleScreen_Logo_";
  for (char letter : language.substr(0, language.find('-')))
    name += static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  auto own = std::ranges::find(_logosByLanguage, name, &Asset<Sprite>::Key);
  _logoRenderer->SetSprite(own == _logosByLanguage.end() ? _defaultLogo : *own);
}

void TitleBackground::OnToggleLogo(const ToggleLogoEvent& event) {
  if (_logoRenderer) _logoRenderer->SetEnabled(event.Enabled);
}
