#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"

/// A tier's trophy, from the hosted atlas or, until that is loaded, the packaged one.
class GuildDropdownMenuTrophy : public Component {
  FIELDS(Component, _label, _trophyImage)

 public:
  void Init(int tier);
  void SetActive(bool isCurrent);

 private:
  Ref<Text> _label;
  Ref<Image> _trophyImage;
};

/// Unfolds all tiers over the weekly board, and shows whether the team's own has changed.
class GuildDropdownMenu : public Component {
  FIELDS(Component, _foldInOut, _trophies, _trophiesGroup, _promoteArrow, _demoteArrow, _glow,
         _message)
  METHODS(OnFoldInOutButtonClick)

 public:
  /// Both are -1 if there is no news of the tier.
  void Open(int previousTier, int newTier);
  void OnFoldInOutButtonClick();

 protected:
  void OnCreated() override;
  void OnDeactivated() override;
  void OnDestroyed() override;

 private:
  void InitTrophies();
  void Setup(int previousTier, int newTier);
  void SwitchFoldState();
  void SetFoldedOut(bool isOut);
  void ShowArrow(int previousTier, int currentTier);
  int ShownTiers() const;
  float PlaceOf(int tier) const;

  Ref<Animator> _foldInOut;
  std::vector<Ref<GuildDropdownMenuTrophy>> _trophies;  // the lowest tier's first
  Ref<Rectangle> _trophiesGroup;
  Ref<Rectangle> _promoteArrow, _demoteArrow;
  Ref<Rectangle> _glow;  // behind the current tier's trophy
  Ref<Text> _message;
  bool _isFoldedOut = false;
};
