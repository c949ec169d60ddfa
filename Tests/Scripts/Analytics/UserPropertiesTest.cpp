#include <gmock/gmock.h>

#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::HasSubstr;

class UserPropertiesTest : public BackendTest {
 protected:
  std::string Known(const std::string& name) const {
    auto property = backend.Analytics().UserProperties().find(name);
    return property == backend.Analytics().UserProperties().end() ? "-" : property->second;
  }
};

TEST_F(UserPropertiesTest, TheNewestValueWaitsForTheService) {
  UserPropertiesManager::SetUserProperty("fb_connected", "True");
  UserPropertiesManager::SetUserProperty("fb_connected", "False");
  EXPECT_EQ(Known("fb_connected"), "-");
  StartServices();
  EXPECT_EQ(Known("fb_connected"), "False");
  EXPECT_EQ(Known("instance_id").size(), 36u);

  UserPropertiesManager::SetUserProperty("push_token", std::string(40, 'x'));
  EXPECT_EQ(Known("push_token"), std::string(36, 'x'));
  EXPECT_THAT(log, HasSubstr("error on 'push_token', value exceeds the limit of 36"));
}

TEST_F(UserPropertiesTest, WhatWasSentMeanwhileIsNotOvertakenByWhatHasWaited) {
  UserPropertiesManager::SetUserProperty("fb_connected", "False");
  StartServices();
  backend.Analytics().SetUserProperty("fb_connected", "?");
  UserPropertiesManager::SetUserProperty("fb_connected", "True");
  Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendAuthComplete});
  EXPECT_EQ(Known("fb_connected"), "True");
}

TEST_F(UserPropertiesTest, ACampaignIsReadFromItsName) {
  StartServices();
  const struct {
    Attribution attribution;
    const char* properties;
  } cases[] = {
      {{.campaign = "[Paid] Spring (1)"}, "- - - - -"},
      {{.network = "Organic"}, "Organic - - - -"},
      {{.network = "Ads", .campaign = "Spring"}, "Ads - - - -"},
      {{.network = "Ads", .campaign = "[Paid] Spring Push MAI (123)"},
       "Ads Paid Spring Push MAI 123"},
  };
  for (const auto& [attribution, properties] : cases) {
    UserPropertiesManager::SetAttributionProperties(attribution);
    std::string all = Known("ua_acquisition_channel");
    for (const char* name :
         {"ua_account_type", "ua_campaign_name", "ua_campaign_optimization", "ua_campaign_id"})
      all += " " + Known(name);
    EXPECT_EQ(all, properties);
  }
}

TEST_F(UserPropertiesTest, ANewEventTakesThePlaceOfTheOneThatHasGoneLast) {
  game.KeepCalm();
  ASSERT_TRUE(game.StartToMap());
  auto streak = PlayerEventManager::Get<HotStreakEventManager>();
  auto ladder = PlayerEventManager::Get<LadderEventManager>();
  auto progress = PlayerEventManager::Get<ProgressEventManager>();
  auto begin = [](auto& family, auto config, int variant) {
    config.Id = "Event";
    config.EventVariant = variant;
    config.EndTimeUtc = Clock::Utc() + 3'600'000;
    family->SetCurrentEvent(std::make_shared<decltype(config)>(config));
  };
  EventContextInfo info;
  info.Update();
  std::string always = info.ToText();  // the cakes' part
  begin(streak, HotStreakEventConfig(), 12);
  begin(ladder, LadderEventConfig(), 0);
  EXPECT_TRUE(info.Update());
  EXPECT_EQ(info.ToText(), always + "H00,L00,");
  EXPECT_FALSE(info.Update());
  streak->SetCurrentEvent(nullptr);
  begin(progress, ProgressEventConfig(), 2);
  EXPECT_TRUE(info.Update());
  EXPECT_EQ(info.ToText(), always + "X20,L00,");
}

}  // namespace
