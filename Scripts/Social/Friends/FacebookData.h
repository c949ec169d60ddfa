#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/Social/Friends/FacebookAppRequest.h"

// The social network's data, as the back end's replies name them.

struct FacebookPictureData {
  std::string Url;
  RECORD(Url)
};
struct FacebookPicture {
  FacebookPictureData Data;
  RECORD(Data)
};

/// A friend who plays too.
struct FacebookFriendData {
  std::string Id;  ///< at the network
  std::string Name;
  FacebookPicture Picture;
  RECORD(Id, Name, Picture, Unsaved(IsEligibleForRequest))

  bool IsEligibleForRequest = true;  ///< whether they can be sent a life now
};
struct FacebookFriends {
  std::vector<FacebookFriendData> Data;
  RECORD(Data)
};

/// The player.
struct FacebookData {
  std::string Id, First_Name, Last_Name, Email, Birthday;
  FacebookPicture Picture;
  std::optional<FacebookFriends> Friends;
  std::optional<FacebookAppRequests> AppRequests;
  RECORD(Id, First_Name, Last_Name, Email, Birthday, Picture, Friends, AppRequests)

  std::string Name() const { return First_Name + " " + Last_Name; }
};

/// What a reply asks for in place of giving data.
struct FacebookResponse {
  INNER_ENUM(Status, ForceAuth, RefreshAccessToken, UnknownException)
  std::optional<Status> status;
  RECORD(status)
};
