#pragma once

struct TeamChatMessageData;
struct TeamEventCompletedTask;
struct TeamInfo;

/// The player's numbers in their team's record, -1 if the player is not listed.
namespace TeamDataExtensions {

int GetPlayerScore(const TeamInfo& team);
int GetPlayerLeagueScore(const TeamInfo& team);
int GetPlayerLivesSentCount(const TeamInfo& team);
/// The filled order that a chat message is about; null if it is no longer known.
const TeamEventCompletedTask* GetCompletedTaskData(const TeamChatMessageData& message);

}  // namespace TeamDataExtensions
