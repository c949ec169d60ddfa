#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Popup/GuildThemeManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// Says that a team event has begun, with its theme, or has ended.
class GuildChatEventInfoComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _panoImage, _eventIcon, _started, _ended, _startEndText, _eventText)

 public:
  void Init(const ChatUIItem& uiItem, bool) override {
    bool hasEnded = uiItem.ChatData.Type == TeamMessageType::EVENT_ENDED;
    for (const Ref<SceneObject>& object : _started) object->SetActive(!hasEnded);
    for (const Ref<SceneObject>& object : _ended) object->SetActive(hasEnded);
    _startEndText->SetText(Localize(hasEnded ? "Msg_Team_Event_Ended" : "Msg_Team_Event_Started"));
    _eventText->SetText(Localize(hasEnded ? "Msg_System_Chat_End_Desc" : "Guild_Rewards_Chat"));
    if (!hasEnded && GuildThemeManager::Exists()) ShowTheme(*GuildThemeManager::Instance());
    ComponentController::Init();
  }

 private:
  void ShowTheme(GuildThemeManager& theme) {
    theme.GetPano(_panoImage);
    const auto& event = TeamManager::Instance().TeamEventData();
    std::string icon =
        "Icn_Theme_Tab_" + (event && !event->Theme.empty() ? event->Theme : std::string("Pie"));
    if (!theme.ThemeLoaded()) return theme.GetThemeIcon(_eventIcon);
    ContentManager::Instance()->GetSprite(
        Bind([this, icon](const Asset<Sprite>& sprite) {
          if (sprite) return _eventIcon->SetSprite(sprite);
          DebugLog::LogError(icon + " is missing from event theme");
          if (GuildThemeManager::Exists()) GuildThemeManager::Instance()->GetThemeIcon(_eventIcon);
        }),
        icon);
  }

  Ref<Image> _panoImage, _eventIcon;
  std::vector<Ref<SceneObject>> _started, _ended;  // what is shown in only one case
  Ref<Text> _startEndText, _eventText;
};
REGISTER(GuildChatEventInfoComponent)

}  // namespace
