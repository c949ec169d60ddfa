#pragma once

#include "Engine/Data/Enum.h"

/// For the tools that build the game.
namespace EditorUtils {

ENUM(BuildErrorType, NoError, AssetUploadFail, EconomyTestFail, PlayerBuildFail, LanguageUpdateFail,
     EventsUnitTestFail, AssetBundleBuildFail, AudioUnitTestFail, AdSetupFail,
     RegionTopScreenUnitTestFail, InvalidJson, AndroidBuildConfigFail, MobileServicesConfigFail,
     AndroidManifestConfigFail, EnergyUnitTestFail, AdNetworkConfigFail, AdMediationSettingTestFail)

/// Logs why a build has failed, if it has.
void FinishBuild(BuildErrorType errorType);

}  // namespace EditorUtils
