#pragma once

struct CakeDecoratorEventConfig;

/// One of the patterns that a layer of a cake can have.
struct CakePatternChoice {
  int EpisodeIndex = 0, DessertIndex = 0, LayerIndex = 0, ChoiceIndex = 0;
};

/// Names a cake by its episode and its place there. Cakes have three more numbers, one for each
/// thing that is kept by cake; whoever needs one asks for it here.
struct DessertReference {
  /// None.
  DessertReference() = default;
  static DessertReference Default() { return {}; }
  DessertReference(int episodeIndex, int dessertIndex)
      : EpisodeIndex(episodeIndex), DessertIndex(dessertIndex), RewardAvailable(true) {}

  int EpisodeIndex = -1;
  int DessertIndex = -1;
  bool RewardAvailable = false;  ///< its prize has not been paid yet

  bool IsNone() const { return EpisodeIndex < 0 || DessertIndex < 0; }
  /// Among the cakes of the regular episodes: that of its button. -1 for none.
  int EpisodeAgnosticDessertIndex() const;
  /// The same for its name, which the introduction's cake shares with the first regular one.
  int IndexForTexts() const;
  /// Among all cakes, the introduction's included: that of its layers, its background and the names
  /// of its patterns.
  int IndexForAssets(const CakeDecoratorEventConfig* config) const;

  bool operator==(const DessertReference&) const = default;
  bool operator>=(const DessertReference& other) const {
    return EpisodeAgnosticDessertIndex() >= other.EpisodeAgnosticDessertIndex();
  }
  bool operator<=(const DessertReference& other) const { return other >= *this; }
};
