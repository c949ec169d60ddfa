#pragma once

#include "Engine/Data/Enum.h"

/// How a motion runs from its start to its end. Data may give the names or the numbers.
ENUM(Easing, None = 0, Linear = 1, OutQuad, InQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
     InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InSine, OutSine, InOutSine,
     InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBounce, OutBounce, InOutBounce,
     InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, Spring, Shake, Punch, Once,
     Clamp, PingPong, Custom, Smooth = 100, Step = 101)

/// The eased share for a linear `share` from 0 to 1. Back, elastic and spring leave that range; for
/// back and elastic, `overshoot` sets how far (1 is usual).
float Ease(Easing easing, float share, float overshoot = 1);
