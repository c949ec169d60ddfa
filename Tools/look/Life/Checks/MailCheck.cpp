#include "Tools/look/Life/Checks/MailCheck.h"

#include <algorithm>
#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/MailManager.h"

void MailCheck::Hear(const GameRecords::Record& record) {
  bool isOfMail = record.says["bundle_name"].ToText().ends_with("_mail_reward");
  if (isOfMail && record.event == "transaction") ++_presents;
}

std::string MailCheck::Settle() {
  const auto& paid = PlayerRecord().Ledger.Paid;
  auto mails = paid.find(MailManager::Paid);
  auto now = mails == paid.end() ? decltype(_paid)() : mails->second;
  auto before = std::exchange(_paid, std::move(now));
  int presents = std::exchange(_presents, 0);
  auto isNew = [&](const auto& mail) { return !before.contains(mail.first); };
  auto most = std::ranges::count_if(_paid, isNew);
  if (!std::exchange(_isKnown, true) || presents <= most) return "";
  return Format("Paid twice: {0} presents of {1} mails", presents, most);
}
