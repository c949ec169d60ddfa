#pragma once

#include "Scripts/UI/Notices/Notice.h"

/// Invites the player to connect an account of the social network.
class FacebookNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  enum class FacebookNoticeType { FB_CONNECT, SOCIAL_HUB, FB_LIKE };

  void Init(FacebookNoticeType noticeType) { Notice::Init(); }
  void OnButtonPressed();
};
