#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"

struct ToggleLogoEvent;

/// The game's logo on the title, in the player's language where there is one.
class TitleBackground : public Component {
  FIELDS(Component, _logosByLanguage, _defaultLogo, _logoRenderer)

 public:
  /// "pt-BR" shows the logo "TitleScreen_Logo_PT". An empty code stands for the present language.
  void RefreshLogo(std::string language);

 protected:
  void OnStarted() override;

 private:
  void OnToggleLogo(const ToggleLogoEvent& event);

  std::vector<Asset<Sprite>> _logosByLanguage;
  Asset<Sprite> _defaultLogo;
  Ref<Image> _logoRenderer;
};
