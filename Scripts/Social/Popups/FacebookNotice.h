#pragma once

#include "Scripts/UI/Notices/Notice.h"

class Image;

/// Invites the player to connect an account of the social network.
class FacebookNotice : public Notice {
  FIELDS(Notice, _iconImage)
  METHODS(OnButtonPressed)

 public:
  INNER_ENUM(FacebookNoticeType, FB_CONNECT, SOCIAL_HUB, FB_LIKE)

  void Init(FacebookNoticeType noticeType);
  void OnButtonPressed();

 private:
  Ref<Image> _iconImage;
  FacebookNoticeType _noticeType = FacebookNoticeType::FB_CONNECT;
};
