#include "Scripts/Social/Friends/FacebookAppRequest.h"

#include "Engine/Data/Json.h"
#include "Scripts/Data/Client/DataConverter.h"

std::optional<FacebookAppRequestData> FacebookAppRequest::RequestData() const {
  JsonError error;
  const Value payload = ParseJson(Data, &error);
  if (error || !payload.IsMap()) return std::nullopt;
  return DataConverter::ToObject<FacebookAppRequestData>(payload);
}

std::optional<FacebookProfile> FacebookAppRequest::Sender() const {
  if (From) return From;
  std::optional<FacebookAppRequestData> payload = RequestData();
  return payload ? payload->From : std::nullopt;
}

bool FacebookAppRequest::IsBadRequest() const {
  return Id.empty() || Message.empty() || !RequestData() || !Sender();
}
