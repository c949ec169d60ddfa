#include "Scripts/Social/Mail/ClaimsUnderWay.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

using ListExtensions::Contains;

void RemoveOne(std::vector<std::string>& ids, const std::string& id) {
  if (auto found = std::ranges::find(ids, id); found != ids.end()) ids.erase(found);
}

std::string ClaimsKey() { return "MailClaimsUnderWay_" + AuthManager::Instance().UserId(); }

std::vector<InGameMessage> Stored() {
  std::vector<InGameMessage> mails;
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(ClaimsKey(), "[]"));
  for (const Value& mail : stored.Items()) mails.push_back(ToRecord<InGameMessage>(mail));
  return mails;
}

void Store(const std::vector<InGameMessage>& mails) {
  if (mails.empty())
    PlayerKeyValue::DeleteValue(ClaimsKey());
  else
    PlayerKeyValue::SetStringValue(ClaimsKey(), WriteJson(ToValue(mails)));
  PlayerKeyValue::Save();
}

}  // namespace

void ClaimsUnderWay::Begin(const std::vector<InGameMessage>& mails) {
  std::vector<InGameMessage> all = Stored();
  for (const InGameMessage& mail : mails) {
    _asked.push_back(mail.Id);
    if (std::ranges::count(all, mail.Id, &InGameMessage::Id) == 0) all.push_back(mail);
  }
  Store(all);
}

void ClaimsUnderWay::End(const Ids& mailIds, const Ids& paid) {
  for (const std::string& id : mailIds) RemoveOne(_asked, id);
  std::vector<InGameMessage> left = Stored();
  std::erase_if(left, [&](const InGameMessage& mail) {
    bool mayBeOurs = Contains(_asked, mail.Id) || Contains(_lost, mail.Id);
    return Contains(paid, mail.Id) || (Contains(mailIds, mail.Id) && !mayBeOurs);
  });
  Store(left);
}

void ClaimsUnderWay::Lose(const Ids& mailIds) {
  for (const std::string& id : mailIds) {
    RemoveOne(_asked, id);
    _lost.push_back(id);
  }
}

std::vector<InGameMessage> ClaimsUnderWay::TakeUnpaid(const Ids& listed) {
  std::vector<InGameMessage> unpaid, left;
  for (InGameMessage& mail : Stored()) {
    if (Contains(_asked, mail.Id))
      left.push_back(std::move(mail));
    else if (!Contains(listed, mail.Id))
      unpaid.push_back(std::move(mail));
  }
  _lost.clear();
  Store(left);
  return unpaid;
}
