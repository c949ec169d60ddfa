#include "Scripts/CakeDecorator/Tracker/CakeDecoratorToolTipAddon.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(CakeDecoratorToolTipAddon)

namespace {

using Side = TooltipController::TooltipLocation;

constexpr std::string_view NameToken = "{CAKE_NAME}";
const ContentNames place("place in texts", [] { return std::set{std::string(NameToken)}; });
constexpr float TailOffset = 36, SecondsToRead = 3;

void Show(const std::string& bundleId, const DessertReference& cake, const Asset<Template>& tooltip,
          const Ref<Rectangle>& anchor, Side side, float seconds) {
  if (!CakeDecoratorEventManager::Instance().HasConfig()) return;
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      side, tooltip, anchor,
      [&](const Ref<SceneObject>& made) {
        TooltipController::Instance()->SetDestroyOnTap(true);
        auto bubble = made ? made->Get<CakeDecoratorToolTipAddon>() : nullptr;
        if (!bubble) return;
        bubble->Init(bundleId, cake);
        bubble->OnSharedToolTip("");
      },
      TailOffset, true, seconds);
}

}  // namespace

void CakeDecoratorToolTipAddon::Init(const std::string& rewardBundleId,
                                     const DessertReference& cake) {
  SetToolTipEnabled(true);
  _displayAddon->Object()->SetActive(!rewardBundleId.empty());
  if (rewardBundleId.empty()) return;
  _displayAddon->Init(rewardBundleId, false);
  if (cake.IsNone() || !_message) return;
  std::string text = Localize("CakeDecorator_PrizesTooltip_Text");
  if (auto at = text.find(NameToken); at != text.npos)
    text.replace(at, NameToken.size(), CakeDecoratorEventManager::GetDessertName(cake));
  _message->SetText(text);
}

void CakeDecoratorToolTipAddon::ShowPrizeOf(const DessertReference& cake,
                                            const Asset<Template>& tooltip,
                                            const Ref<Rectangle>& anchor, bool below) {
  const auto& cakes = CakeDecoratorEventManager::Instance();
  Show(cakes.SafeBundleId(cake.EpisodeIndex, cake.DessertIndex), cake, tooltip, anchor,
       below ? Side::Bottom : Side::Top, SecondsToRead);
}

void CakeDecoratorToolTipAddon::ShowFinalPrize(const Asset<Template>& tooltip,
                                               const Ref<Rectangle>& anchor) {
  const auto& cakes = CakeDecoratorEventManager::Instance();
  Show(cakes.CurrentEpisodeFinalPrizeBundleId(), DessertReference::Default(), tooltip, anchor,
       Side::Top, 0);
}
