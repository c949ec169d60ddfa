#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Markup.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

// Views that only say who has written what; each goes as soon as there is a real one.

namespace {

class PlainEntry : public GuildChatComponent {
  FIELDS(GuildChatComponent, _text)

 public:
  void Init(const ChatUIItem& item, bool expandIn) override {
    if (_text) _text->SetText(Literally(item.UserId + ": " + item.ChatData.Text));
    if (expandIn) DelayExpand();
    ComponentController::Init();
  }

 private:
  Ref<Text> _text;
};

class GuildChatPlayerListComponent : public PlainEntry {
  FIELDS(PlainEntry)
};
class GuildChatTeamListComponent : public PlainEntry {
  FIELDS(PlainEntry)
};
class GuildChatSystemListComponent : public PlainEntry {
  FIELDS(PlainEntry)
};
class GuildChatJoinRequestComponent : public PlainEntry {
  FIELDS(PlainEntry)
};
class GuildChatLivesListComponent : public PlainEntry {
  FIELDS(PlainEntry)

 public:
  void Init(const ChatUIItem& item, bool expandIn) override {
    PlainEntry::Init(item, expandIn);
    _count = item.LifeData.ReceivedCount();
  }
  bool UpdateCount(int count) override {
    bool isMore = count > _count;
    _count = std::max(_count, count);
    return isMore;
  }

 private:
  int _count = 0;
};

REGISTER(PlainEntry)
REGISTER(GuildChatPlayerListComponent)
REGISTER(GuildChatTeamListComponent)
REGISTER(GuildChatSystemListComponent)
REGISTER(GuildChatJoinRequestComponent)
REGISTER(GuildChatLivesListComponent)

}  // namespace
