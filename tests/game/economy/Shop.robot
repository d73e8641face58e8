# The player buys crystals in the shop, with the gamepad.
ask returning
until map stage1 ready within 20
ask window ShopWindow
until window ShopWindow Opened within 2
ask reads Buy/Label 0.99 €
pad DPadRight
pad DPadRight
pad DPadRight
pad DPadRight
pad A
until purse Crystal 20 within 5
wait 1
ask reads Purse/Crystals/Amount 20
pad B
until window ShopWindow Closing within 2
wait 1

# The player buys a boost for 40 gold. That was all his gold, so the next one costs him 4 crystals.
tap Boosts
until window BoostShopWindow Opened within 2
pad DPadRight
expect purse Crystal 20
# When the player gets gold, the number on screen counts up to the new balance.
ask earn Gold 40
ask reads Purse/Gold/Amount 0
wait 1
ask reads Purse/Gold/Amount 40
ask reads Price <sprite=1>40
pad A
until boost Protection 1 within 2
wait 0.6
pad A
until window BoostPurchasePopup Opened within 2
pad B
until window BoostPurchasePopup Closing within 1
wait 0.5
expect purse Crystal 20
pad A
until window BoostPurchasePopup Opened within 2
pad A
until boost Protection 2 within 2
until purse Crystal 16 within 1
state
