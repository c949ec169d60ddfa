#include "Scripts/UI/Popups/LifeRefillRules.h"

namespace {

const char* LivesMessageKey(const LivesSituation& player) {
  if (player.claimsFreeLife) return "Msg_Claim_Lives";
  if (player.IsOnTenLayers()) return "Msg_Refill_Ten_Layer_Event_Lives";
  if (player.IsOnLadder()) return "Msg_Refill_Event_Lives";
  return player.isFull ? "Msg_Lives_Full" : "Msg_Refill_Lives";
}

void OfferFriends(LivesOffer& offer, const LivesSituation& player) {
  if (player.IsOnLadder() || !player.isStartUpCompleted) return;
  offer.askFriends = player.isConnected;
  offer.socialHub = !player.isConnected && player.isAppleLoginSupported;
  offer.connect = !player.isConnected && !player.isAppleLoginSupported;
}

/// The button replaces the message, unless that says that the lives are full.
void OfferInboxOrTeam(LivesOffer& offer, const LivesSituation& player) {
  offer.inbox = player.hasLivesInInbox && !player.IsOnLadder();
  if (offer.inbox || player.isOnMap) offer.message = player.isFull;
  if (offer.inbox || !player.isOnMap || player.IsOnLadder() || !player.areTeamsUnlocked) return;
  offer.askTeam = player.hasTeam == true;
  offer.joinTeam = player.hasTeam == false;
}

}  // namespace

LivesOffer LivesOfferIn(const LivesSituation& situation) {
  bool isRegular = !situation.IsOnLadder();
  LivesOffer offer{
      .messageKey = LivesMessageKey(situation),
      .counter = isRegular && !situation.isUnlimited,
      .unlimitedIcon = isRegular && situation.isUnlimited && situation.areTeamsUnlocked,
      .claim = situation.claimsFreeLife};
  if (situation.claimsFreeLife) return offer;
  offer.close = true;
  offer.buy = !isRegular || !(situation.isFull || situation.isUnlimited);
  OfferFriends(offer, situation);
  OfferInboxOrTeam(offer, situation);
  return offer;
}
