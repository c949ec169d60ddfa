#pragma once

/// Facts of the phone's system.
namespace AndroidDeviceInfo {

/// API levels by name.
namespace VersionCodes {
constexpr int LOLLIPOP = 21, LOLLIPOP_MR1 = 22, M = 23, N = 24, N_MR1 = 25, O = 26, O_MR1 = 27,
              P = 28, Q = 29, R = 30, S = 31, S_V2 = 32, TIRAMISU = 33, UPSIDE_DOWN_CAKE = 34,
              CUR_DEVELOPMENT = 10000;
}  // namespace VersionCodes

/// The API level; 0, after a warning, if the system does not say.
int SDK_INT();

}  // namespace AndroidDeviceInfo
