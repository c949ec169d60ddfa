#pragma once

/// The board's fixed values. Durations are in seconds, speeds in board units a second; one board
/// cell is one unit wide. In names of effects, "$COLOR$", "$SIDE$", "$DEGREE$" and "$LAYER$" are
/// filled in where the name is used.
namespace Constants {

// Board geometry, colours and piece physics.
/// Number of regular piece colours (Blue to Purple); length of every colour-weight array.
constexpr int TotalColor = 6;
constexpr int SlotWidth = 1;             ///< width of one slot in board units
constexpr int VisibleBoardRowCount = 9;  ///< default and visible row count of a board
constexpr int VisibleBoardColCount = 9;  ///< default and visible column count of a board
/// Acceleration of a falling piece, units per second squared.
constexpr float FallAcceleration = 100.0f;
constexpr float VelocityLimit = 80.0f;  ///< highest fall speed, units per second
/// Speed a piece starts to fall with, and is reset to when it stops.
constexpr float PieceInitialVelocity = 5.0f;
/// Height above the spawning slot at which a new piece is placed, in units.
constexpr float SpawnPositionOffset = 1.5f;
/// Shuffle attempts after which the board is declared unsolvable.
constexpr int BoardShuffleFailureCount = 10;

// Turn, piece and bonus timings.
constexpr float MoveDuration = 1.0f;
constexpr float BonusCreationTweenOutDuration = 0.1f;
constexpr float PieceShufflePeriodOut = 1.5f;
constexpr float BonusCreationTweenInDuration = 0.15f;
constexpr float PieceM5x2IntroTweenDuration = 2.0f;
constexpr float BonusTrailFreezeDuration = 0.4f;
constexpr float PieceM5x2Duration = 6.5f;
constexpr float ComboEffectPieceBreakingDelay = 0.05f;
constexpr float PieceM5x2ExplodeDelay = 5.2f;
constexpr float ColorWheelExplosionDelay = 2.5f;
constexpr float SuitcaseOpenGlowDuration = 0.25f;
constexpr float HintingWaitDuration = 10.0f;
constexpr float PostActionWaitDuration = 0.5f;
constexpr float BonusTrailMoveSpeed = 10.0f;
constexpr float TwoByTwoCartOffDuration = 1.0f;
constexpr float RocketMatchSpeed = 25.0f;
constexpr float LighthouseBurstMaxDelay = 0.8f;
constexpr float BonusRocketStartDelay = 0.0f;
constexpr float LighthouseBurstDuration = 2.5f;
constexpr float BonusRocketFlipDuration = 0.167f;
constexpr float PrelevelBoosterTweenDuration = 1.2f;
constexpr float BonusComboSecondEffectDelay = 0.4f;
constexpr float AOERippleDelayPerLayer = 0.08f;
constexpr float AOE3ExplosionDuration = 0.5f;
constexpr float AOERippleAnimationDuration = 0.5f;
constexpr float BonusComboCenterEffectDuration = 1.15f;
constexpr float PostLevelTrailDuration = 0.8f;
constexpr float BonusComboTwoRocketsDuration = 1.15f;
constexpr float BeamSpeed = 4.0f;
constexpr float BonusComboTwoBombsDuration = 4.5f;
constexpr float M5TrailSpeed = 5.0f;
constexpr float BonusComboTwoBombsExplosionDelay = 2.8f;
constexpr float M6TrailSpeed = 4.0f;
constexpr float BonusComboRocketBombDuration = 1.25f;
constexpr float MatchFiveBeamLaunchInterval = 0.07f;
constexpr float Match3SlotLockDuration = 0.1f;
constexpr float MatchSixBeamLaunchInterval = 0.02f;
constexpr float LineBreakerEffectDuration = 4.0f;
constexpr float IdolExplosionWait = 0.6f;
constexpr float MatchFiveTrailLaunchDelay = 0.5f;
constexpr float IdolExplosionDuration = 0.5f;
constexpr float MatchSixTrailLaunchDelay = 0.85f;
constexpr float MatchSixTrailLaunchInterval = 0.2f;
constexpr float MinGoalBurstInterval = 0.25f;
constexpr float BonusIntroAnimDuration = 0.333f;
constexpr float DualColorEffectDuration = 0.5f;
constexpr float Match5x6Duration = 5.5f;
constexpr float Match6x2TotalDuration = 11.0f;
constexpr float Match6x2Explosion1Delay = 7.5f;
constexpr float Match6x2Explosion2Delay = 4.5f;

// Names of pooled effects and animations: pieces, collection and the head-up display.
constexpr const char* PieceBreakingEffectName = "Pfx_GB_Gem_Break";
constexpr const char* PieceCollectTrailName = "Pfx_GB_Gem_Trail_$COLOR$_01";
constexpr const char* GingerbreadCollectEffectName = "Collectible_Tween";
constexpr const char* ClimbingCollectibleEffectName = "Climbing_Collectible_Tween";
constexpr const char* ColossalEffectName = "Colossal_Collectible_Tween";
constexpr const char* GoalBumpAnimationName = "UI_Digit_Change";
constexpr const char* PieceSoftLandingAnimationName = "ANM_Gem_Landing_$SIDE$_01";
constexpr const char* SlotActivatedEffectName = "Pfx_GB_Slot_Activated_01";
constexpr const char* PieceTapReleaseAnimationName = "Select_On_Finger_Up";
constexpr const char* PieceTransformationFlashName = "Pfx_GB_Transformation_Flash_01";
constexpr const char* PieceActivatedEffectName = "Pfx_GB_Piece_Activated_01";
constexpr const char* PieceActivatedAnimationName = "Activated";
constexpr const char* ShuffleWindStormEffectName = "Pfx_GB_Shuffling_01";
constexpr const char* PostLevelWinCountdownTrailName = "Pfx_GB_Level_Complete_Trails_01";
constexpr const char* CollectorBurstEffectName = "Pfx_GB_Collection_Burst_01";
constexpr const char* GoalsBurstName = "Pfx_GB_Gem_Collect_Blue_UI_03";
constexpr const char* CollectSwoosh = "Pfx_GB_CollectSwoosh";
constexpr const char* CollectEssenceTrail = "Pfx_GB_Object_Break_HUD_Tween_03";
constexpr const char* PieceShadowAssetName = "PieceShadows";
constexpr const char* PortalInAnimName = "Portal_In_$SIDE$";
constexpr const char* PortalOutAnimName = "Portal_Out_$SIDE$";
constexpr const char* AOEBigRippleAnimationName = "ANM_Gem_Movement_$DEGREE$d_01";
constexpr const char* AOESmallRippleAnimationName = "ANM_Gem_Movement_$DEGREE$d_02";
constexpr const char* AOEMinRippleAnimationName = "ANM_Gem_Movement_$DEGREE$d_03";
constexpr const char* PlusMovesTweenEffect = "Pfx_GB_PlusMoves_Tween";
constexpr const char* PlusMovesTweenBurstEffect = "Pfx_GB_PlusMoves_Landing_Burst";
constexpr const char* PrelevelBoosterReplacementBurst = "Pfx_GB_PreLevelBooster_Burst_01";

// Names of pooled effects and animations: bonus pieces and combos.
constexpr const char* Tier1BonusPieceCreationEffectName = "Pfx_GB_Bonus_Creation_01";
constexpr const char* Tier2BonusPieceCreationEffectName = "Pfx_GB_Bonus_Creation_02";
constexpr const char* BonusIntroAnimName = "Match_BonusPiece_Intro";
constexpr const char* BonusCreationBlockGlow = "Pfx_GB_Bonus_Block_Glow";
constexpr const char* AOE3ExplosionEffectName = "Pfx_GB_AOE_3x3_Blue_01";
constexpr const char* M6PieceHitActivationEffect = "Pfx_GB_M6_Piece_Activated_01";
constexpr const char* Match6PieceActivation = "BonusComboPiece_Gumball";
constexpr const char* Match5BeamHitBurst = "Pfx_GB_M5_Gem_Activation_Burst_01";
constexpr const char* Match5EndExplosion = "Pfx_GB_M5_Shaker_Explosion";
constexpr const char* Match5ShakerEffect = "Pfx_GB_M5_Shaker_ShakeBoom";
constexpr const char* M5IdolTrailEffectName = "Pfx_GB_M5_Idol_Trail";
constexpr const char* M5PieceActivationEffect = "Pfx_GB_Gem_Internal_Sparkle";
constexpr const char* M6IdolTrailEffectName = "Pfx_GB_M6_Gumball_Trail_$COLOR$_01";
constexpr const char* Match6BeamHitBurst = "Pfx_GB_M6_Gem_Activation_Burst_01";
constexpr const char* Match6TransformationSplat = "Pfx_GB_M6_Gumball_Hit_$COLOR$_01";
constexpr const char* Match6End = "Pfx_GB_M6_Orb_Explosion_01";
constexpr const char* LightningBolt = "Pfx_M6_Lightning_Bolt";
constexpr const char* Match5x2Intro = "Sprinkle_Sprinkle_Combo";
constexpr const char* Match5x2End = "Pfx_GB_M5_M5_Idol_Explosion_01";
constexpr const char* Match5x2SlotCover = "Pfx_GB_M5_M5_Idol_Slot_Cover";
constexpr const char* Match5x6Intro = "Sprinkle_Gumball_01";
constexpr const char* Match6x2Intro = "Gumball_Gumball";
constexpr const char* BonusComboCenterEffect = "Bonus_Combo_anim";
constexpr const char* BonusComboBombBombEffect = "Bonus_Combo_Bomb_Bomb";
constexpr const char* LineBreakerEffectName = "VFX_Controller_Rocket_02";

// Names of pooled effects and animations: blockers.
constexpr const char* CageBurstName = "Pfx_GB_Blocker_Cage_01";
constexpr const char* CookiePinkBreakingBurstName = "Pfx_GB_Blocker_Cookies_Pink_Chunks";
constexpr const char* CookieWhiteBreakingBurstName = "Pfx_GB_Blocker_Cookies_White_Chunks";
constexpr const char* OneLayeredMovableBreakEffect = "Pfx_GB_Blocker_BonBon_Break_01";
constexpr const char* FiveColorWheelExplosionName = "Pfx_GB_Blocker_Colorwheel_5sd_Burst_01";
constexpr const char* SixColorWheelExplosionName = "Pfx_GB_Blocker_Colorwheel_6sd_Burst_01";
constexpr const char* TreasureChestGlowEffectName = "Pfx_GB_Blocker_Treasure_Glow_01";
constexpr const char* TreasureChestOpenAnimName = "Luggage_Pop_01";
constexpr const char* TreasureChestFullyOpenAnimName = "Luggage_Pop_02";
constexpr const char* TreasureChestBreakEffectName = "Pfx_GB_Blocker_Treasure_Break_01";
constexpr const char* WrapperBreakingName = "Pfx_GB_Blocker_Wrapper_Burst_01";
constexpr const char* ColorImmovableIdleEffectName = "Pfx_GB_Blocker_RockCandy_Idle";
constexpr const char* BonusCreatorEffectName = "Pfx_GB_Blocker_Bonus_Creator_01";
constexpr const char* BonusCreatorInAnimationName = "ANM_Blocker_Bonus_Creator_In";
constexpr const char* BonusCreatorOutAnimationName = "ANM_Blocker_Bonus_Creator_Out";
constexpr const char* TwoByTwoMatchedAnimation = "Blocker_TwoByTwo_Cart_Bump_01";
constexpr const char* TwoByTwoOffScreenEffect = "GB_Blocker_TwoByTwo_Cartoff";
constexpr const char* LavaCakeOvenOffScreenEffect = "GB_Blocker_TwoByTwo_Oven_Leave_Board";
constexpr const char* TwoByTwoMatchedWithoutTweenAnimation = "Pfx_GB_Blocker_Macaron_Drop";
constexpr const char* DualColorMatchingEffect = "Pfx_GB_DualColor_Swoosh_01";
constexpr const char* ObjectCreatorGemPopAnimation = "ANM_Gem_TreasureChest_Gem_Pop";
constexpr const char* ObjectCreatorDestroyAnimation = "ANM_Blocker_Chest_Destroy_01";
constexpr const char* MaltShakeProjectileEffectName = "Pfx_GB_Blocker_Maltshake_Projectile";

// Names of pooled effects and animations: more blockers and the boosters.
constexpr const char* ObjectiveSeekerTurtleEffectName = "Blocker_Chocolate_Turtle";
constexpr const char* SingleBreakerBoosterEffectName = "Booster_Single_Breaker";
constexpr const char* RowBreakerBoosterEffectName = "Booster_Row_Breaker";
constexpr const char* ColumnBreakerBoosterEffectName = "Booster_Column_Breaker";
constexpr const char* XBreakerBoosterEffectName = "Booster_X_Breaker";
constexpr const char* ColorBreakerEffectName = "Booster_Color_Breaker";
constexpr const char* FreeSwapBoosterSwapEndAnimName = "BoosterSwapEnd";

// Not used: changing these changes nothing in the game.
constexpr float BoardSettleWaitingDuration = 0.15f;
constexpr float PostLevelTransformInterval = 0.15f;
constexpr float Match6x2Anim1Length = 8.5f;
constexpr float Match6x2Anim2Length = 6.0f;
constexpr float InfiniteBlockerEffectDuration = 1.5f;
constexpr float WaffleBlockerBurstEffectDuration = 1.5f;
constexpr float ButterBlockerBurstEffectDuration = 2.0f;
constexpr float OnOffBlockerBurstEffectDuration = 2.0f;
constexpr float OneByOneFragmentBlockerBurstEffectDuration = 2.0f;
constexpr float TwoSlotFragmentBlockerBurstEffectDuration = 2.0f;
constexpr float TwoByTwoFragmentBlockerBurstEffectDuration = 2.0f;
constexpr float FreeSwapBoosterAmplitudeMultiplier = 0.4f;
constexpr float FreeSwapBoosterMaxSwapAmplitude = 1.0f;
constexpr const char* BonusBurst = "Pfx_UI_HUD_Goals_Burst_Green_01";
constexpr const char* CookiePlateBurstName = "Pfx_GB_Blocker_ChocCookie_Plate_Break_01";
constexpr const char* CookieCollectionBurstName = "Pfx_GB_Blocker_Cookie_Collection_Bits";
constexpr const char* CookieWhiteCollectionBurstName = "Pfx_GB_Blocker_Cookie_White_Bits";
constexpr const char* MLayeredMoveableBreakName = "Pfx_GB_Blocker_Cookie_Burst_01";
constexpr const char* MLayeredMoveableLayerTwoBreakName = "Pfx_GB_Blocker_Cookie_TopFlip_01";
constexpr const char* ColorWheelGlowEffectName = "Pfx_GB_Blocker_Colorwheel_Glow_01";
constexpr const char* HoneyBreakEffectName = "Pfx_GB_Blocker_Honey_Break_01";
constexpr const char* ColorChangingAnimationName = "ANM_Blocker_Color_Changing_01";
constexpr const char* ColorImmovableEffectName = "Pfx_GB_Blocker_RockCandy";
constexpr const char* ColorMovableEffectName = "Pfx_GB_Blocker_Donut_Break";
constexpr const char* TwoByTwoBurstEffectName = "Pfx_GB_Blocker_TwoByTwo_Burst_01";
constexpr const char* DualColorBurst = "Pfx_GB_Blocker_2Color_Burst_01";
constexpr const char* MaltShakeBurstEffectName = "Pfx_GB_Milkshake_Explode";
constexpr const char* InfiniteBlockerEffect = "Pfx_GB_Blocker_Infinite_Marshmallows";
constexpr const char* InfiniteBlockerBurstEffect = "Pfx_GB_Blocker_Infinite_Marshmallow_Burst_01";
constexpr const char* ChocolateBlockerBurstEffectName =
    "Pfx_GB_Blocker_Chocolate_Fountain_blocks_01";
constexpr const char* WaffleBlockerBurstEffectName = "Pfx_GB_Blocker_Waffle_Break";
constexpr const char* WaffleBlockerExplosionEffectName = "Pfx_GB_Waffle_Iron_Explosion";
constexpr const char* ButterBlockerBurstEffectName = "Pfx_Butter_Block_0$LAYER$";
constexpr const char* SouffleBlockerBurstEffectName = "Pfx_GB_Blocker_Souffle_Break_01";
constexpr const char* OnOffBlockerBurstEffectName = "Pfx_GB_Blocker_OnOff_Burst_01";
constexpr const char* OneByOneFragmentBlockerBurstEffectName =
    "Pfx_GB_Blocker_Fragment_WhtChocBlock_01";
constexpr const char* TwoSlotFragmentBlockerBurstEffectName =
    "Pfx_GB_Blocker_Fragment_Stage3_Burst_01";
constexpr const char* TwoByTwoFragmentBlockerBurstEffectName =
    "Pfx_GB_Blocker_Fragment_Stage5_Burst_01";

}  // namespace Constants
