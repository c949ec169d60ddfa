#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/Content/Lookup/CharacterContentManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"

class RegionSectorManager;
struct AuthEvent;
struct FTUETriggerEvent;
struct RecordTakenOverEvent;

/// One outfit of the character who can wear some; the first of them all is his own look.
struct VanityCharacterData {
  std::string InventoryId;  ///< the item that grants it
  Asset<Template> VanityObject;
  Asset<Sprite> IconReference;
  std::string DescKey;
  RECORD(InventoryId, VanityObject, IconReference, DescKey)
};

/// The animal characters of the world map: who is there, where everybody stands, who takes part in
/// a scene and who wears what.
class CharacterManager : public SceneSingleton<CharacterManager> {
  FIELDS(SceneSingleton<CharacterManager>, _vanityCharacterData, baseCollection)

 public:
  /// One without pictures, after an error line, for a character that has none.
  static Character2D GetCharacter2DPortrait(Characters character);
  static void GetCharacterEmoteSprite(Characters character, CharacterEmote emote,
                                      const std::function<void(Asset<Sprite>)>& callback);
  CharacterContentManager& Content() const { return *_content; }

  // Who is there.

  /// Begins to load the characters of a map; `IsLoaded` tells the end.
  void Init(int mapId);
  void LoadMapHamsters(int mapId, std::function<void()> onComplete);
  bool IsLoaded() const { return _isLoaded; }
  /// Brings all who are there by now, and gives everybody a place.
  void RefreshCharacters();
  /// Brings him if his quest is done.
  void SetupCharacter(Characters character);
  /// None when he is not there, or cannot be brought.
  Ref<CharacterMover> GetActiveCharacter(Characters character, bool spawnCharacter);
  Ref<CharacterMover> MainCharacter() { return GetActiveCharacter(Characters::Diz, false); }
  void RemoveCharacter(Characters character);
  void RemoveAllCharacters();
  void ResetAllCharacters();
  /// One that an event's scene has brought itself.
  void RegisterCharacterAsset(Characters character, const Ref<CharacterMover>& mover);
  void EnableCharacters(bool enable);
  void ShowCharacters(bool visible, float duration);
  /// Somebody walks to the prop or uses it.
  bool IsPropUsed(const Ref<InteractiveProp>& prop) const;

  // Where they stand.

  /// Who takes part in a scene stays where that has put him.
  void ResetCharacterPositions(bool resetIdleBehavior);
  void ResetCharacterWaypointPosition(const Ref<CharacterMover>& character, bool resetIdleBehavior,
                                      bool ignoreVisibleWaypoints);

  // Who takes part in the scene that plays.

  void OnBeginQuestSequence();
  void AddCharacterToSequence(Characters character);
  std::vector<Ref<CharacterMover>> GetSequenceCharacters() const;
  void StoreSequenceCharacters();
  const std::vector<Characters>& GetStoredSequenceCharacters() const {
    return _storedSequenceCharacters;
  }
  void OnFinishQuestSequence(bool storeSequenceCharacters);
  /// Nobody else is to stand in the picture.
  void ResetNonSequenceCharactersOutOfCameraShot();
  /// Sends the event to his idle graph; the callback comes after that time in any case.
  void SetCharacterBehavior(Characters character, const std::string& behavior, float behaviorLength,
                            std::function<void()> callback);

  // What they wear.

  const std::vector<VanityCharacterData>& GetVanityCharacterData() const {
    return _vanityCharacterData;
  }
  /// None for an outfit that is not listed.
  const VanityCharacterData* GetVanityCharacterData(int configIdx) const;
  bool CheckForVanityCharacter(const std::string& vanityId) const;
  /// Whether he has outfits.
  bool HasVanityId(Characters character) const;
  /// Dresses him where he stands, as soon as the outfit is there, unless he is asked to put on
  /// another one first.
  void SetupVanityCharacter(Characters character, int configIdx);
  void UnequipVanityCharacter(Characters character) { SetupVanityCharacter(character, 0); }
  void EquipOwnedVanityCharacters();

  /// Figures of the interface that are hosted.
  void LoadSkeletonCharacters(const std::function<void()>& callback);

 protected:
  void OnCreated() override;

 private:
  using Outfit = std::shared_ptr<const Template>;

  void BeginLoad(int mapId, std::function<void()> onComplete);
  Task<> Load(int mapId, std::function<void()> onComplete);
  Task<> LoadEquippedOutfits(std::shared_ptr<const CharacterContentCollection> collection);
  Task<> ChangeOutfit(Characters character, int configIdx);
  void Respawn(Characters character);
  Ref<CharacterMover> Spawn(Characters character);
  void OfferFashionShop();
  void OnTutorialTrigger(const FTUETriggerEvent& event);
  void OnIdentityChange(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);

  std::vector<VanityCharacterData> _vanityCharacterData;
  Asset<CharacterContentCollection> baseCollection;
  Owner<CharacterContentManager> _content = Make<CharacterContentManager>();

  bool _isLoaded = false;
  Task<> _load;
  std::shared_ptr<const CharacterContentCollection> _mainCollection, _mapCollection;
  std::map<Characters, Outfit> _outfits;  // of those who wear one
  std::map<Characters, Task<>> _changes;  // of outfits, under way

  std::map<Characters, Ref<CharacterMover>> _activeCharacters, _sequenceCharacters;
  std::vector<Characters> _storedSequenceCharacters;
};
