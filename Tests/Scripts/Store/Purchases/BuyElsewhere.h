#pragma once

#include "Backend/Domains/Purchases.h"
#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"

/// Buys on another device, which continues this one's record and sends its own.
inline void BuyElsewhere(const std::string& bundleId, const std::string& transactionId,
                         const std::string& offerId = "") {
  LocalBackend& backend = LocalBackend::Instance();
  const auto call = [&](const char* function, ValueMap data) {
    backend.Cloud().AnswerAs(AuthManager::Instance().UserId(), Clock::Utc(),
                             {function, std::move(data)});
  };
  const std::string product = GameManager::GetAppBundleId() + "." + bundleId;
  call("validateReceipt",
       {{"receipt", Purchases::SignReceipt(backend.Tables(), transactionId, product)}});
  PlayerData record = PlayerRecord();
  record.Ledger.Device = "elsewhere";
  record.Ledger.Paid[PlayerLedger::Purchases][transactionId] = Clock::Utc();
  if (!offerId.empty()) record.Ledger.GrantedOffers[transactionId] = offerId;
  call("dataSync", {{"PLAYER_DATA", WriteJson(ToValue(record))}});
}
