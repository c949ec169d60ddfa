#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"

/// Opens the popup of a sale, unless the player has seen it or bought it out meanwhile.
class OpenIAPSalesPopupCommand : public OpenPopupCommand {
 public:
  /// `popupTemplate` is that of the sale's theme; of each theme only one waits.
  OpenIAPSalesPopupCommand(const std::string& saleId, const std::string& popupTemplate,
                           const Class& popup);

 private:
  bool CanOpen(const std::string& saleId);
};

/// Plays a sequence that tells of a sale, whose id it finds in its variable "saleId".
class SaleSequenceCommand : public SequenceCommand {
 public:
  SaleSequenceCommand(Asset<Template> sequenceAsset, const std::string& saleId, CommandType type)
      : SequenceCommand(std::move(sequenceAsset)), _variables{{"saleId", saleId}}, _type(type) {}

  CommandType Type() const override { return _type; }

 protected:
  bool SpawnSequence() override;
  ValueMap _variables;

 private:
  CommandType _type;
};

/// The same for what the player has just bought: the variable "bundle" says which slot.
class SaleRewardSequenceCommand : public SaleSequenceCommand {
 public:
  SaleRewardSequenceCommand(Asset<Template> sequenceAsset, int bundleIdx, const std::string& saleId)
      : SaleSequenceCommand(std::move(sequenceAsset), saleId,
                            CommandType::USER_DRIVEN_HIGH_PRIORITY) {
    _variables["bundle"] = bundleIdx;
  }
};
