#pragma once

struct TeamChatMessageData;
struct TeamEventCompletedTask;
struct TeamInfo;

/// What is told of the player in his team's records. The numbers are -1 where he is not listed.
namespace TeamDataExtensions {

int GetPlayerScore(const TeamInfo& team);
int GetPlayerLeagueScore(const TeamInfo& team);
int GetPlayerLivesSentCount(const TeamInfo& team);
/// The filled order of which a chat message speaks; none when it is not known any more.
const TeamEventCompletedTask* GetCompletedTaskData(const TeamChatMessageData& message);

}  // namespace TeamDataExtensions
