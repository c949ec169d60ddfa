#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

/// The numbers travel between players.
ENUM(FacebookAppRequestType, Invite, Send, ReplySend)

/// Who has sent a request.
struct FacebookProfile {
  std::string Id, First_Name, Last_Name;
  RECORD(Id, First_Name, Last_Name)

  std::string Name() const { return First_Name + " " + Last_Name; }
};

/// What the game writes into a request.
struct FacebookAppRequestData {
  int Lives = 0;
  FacebookAppRequestType Type = FacebookAppRequestType::Invite;
  std::optional<FacebookProfile> From;
  RECORD(Lives, Type, From)
};

/// An invitation or a life, on its way through the social network.
struct FacebookAppRequest {
  std::string Id, Message;
  std::string Data;                     ///< `FacebookAppRequestData` as JSON
  std::optional<FacebookProfile> From;  ///< who the network says has sent it
  RECORD(Id, Message, Data, From)

  /// None when there is nothing that can be read.
  std::optional<FacebookAppRequestData> RequestData() const;
  /// The network knows better than the request itself.
  std::optional<FacebookProfile> Sender() const;
  /// Not to be shown nor claimed.
  bool IsBadRequest() const;
};
struct FacebookAppRequests {
  std::vector<FacebookAppRequest> Data;
  RECORD(Data)
};
