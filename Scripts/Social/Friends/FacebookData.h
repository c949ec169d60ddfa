#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/Social/Friends/FacebookAppRequest.h"

// What the social network tells, in the words of the back end's replies.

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

  bool IsEligibleForRequest = true;  ///< a life may be sent to him now
};
struct FacebookFriends {
  std::vector<FacebookFriendData> Data;
  RECORD(Data)
};

/// The player himself.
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
