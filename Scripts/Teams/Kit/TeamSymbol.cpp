#include "Scripts/Teams/Kit/TeamSymbol.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"

std::string TeamSymbol::IdOf(int index) { return Constants::TeamBadge + ToText(index); }

void TeamSymbol::Show(const Ref<Image>& image, const std::string& symbolId) {
  ContentManager::Instance()->TryGetSprite(
      [image](Asset<Sprite> symbol) {
        if (image) image->SetSprite(symbol ? symbol : Assets::Get<Sprite>(IdOf(0)));
      },
      symbolId);
}
