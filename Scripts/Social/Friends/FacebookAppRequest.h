#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

/// The numbers are sent between players.
ENUM(FacebookAppRequestType, Invite, Send, ReplySend)

/// The sender of a request.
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

/// An invitation or a life that is sent through the social network.
struct FacebookAppRequest {
  std::string Id, Message;
  std::string Data;                     ///< `FacebookAppRequestData` as JSON
  std::optional<FacebookProfile> From;  ///< the sender, according to the network
  RECORD(Id, Message, Data, From)

  /// None if it cannot be read.
  std::optional<FacebookAppRequestData> RequestData() const;
  /// The network's sender, or else the one in `Data`.
  std::optional<FacebookProfile> Sender() const;
  /// Bad requests are neither shown nor claimed.
  bool IsBadRequest() const;
};
struct FacebookAppRequests {
  std::vector<FacebookAppRequest> Data;
  RECORD(Data)
};
