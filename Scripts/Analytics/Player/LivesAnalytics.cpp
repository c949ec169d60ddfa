#include "Scripts/Analytics/Player/LivesAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Social/MailManager.h"

void AnalyticsManager::RecordLivesPopupEvent(const std::string& buttonClicked,
                                             const std::string& buttonShow) {
  RecordEvent(lives_popup, {{"level_attempt_id", LevelAttemptId()},
                            {"total_inbox_lives", MailManager::Instance().GetInboxLivesCount()},
                            {"button_clicked", buttonClicked},
                            {"button_show", buttonShow}});
}

void AnalyticsManager::RecordUnlimitedLivesEventClaim(std::int64_t unlimitedLivesClaimedMs,
                                                      bool isAdRewarded) {
  RecordEvent(unlimited_lives_claim_event, {{"claimed_seconds", unlimitedLivesClaimedMs / 1000},
                                            {"ad_rewarded", TrueOrFalse(isAdRewarded)}});
}
