# Buys one boost of each type and uses them all, with the gamepad.
ask returning told
until map stage1 ready within 20
ask earn Gold 300
tap Boosts
until window BoostShopWindow Opened within 2
ask reads Properties The bag holds: 3
# Two quick presses count as one.
pad A
pad A
wait 0.6
expect boost Dynamite 1
pad DPadRight
pad A
until boost Protection 1 within 2
pad DPadRight
pad A
until boost Jetpack 1 within 2
pad DPadRight
pad DPadDown
pad A
until boost HorRocket 1 within 2
pad DPadRight
pad A
until boost VertRocket 1 within 2
pad B
wait 1
ask level 09-make-way-for-the-box
until scene LevelScene within 10
wait 3
# The level's boost panel opens with the first remaining boost selected and highlighted. The player can still
# select the others, even used-up ones.
for boost in Dynamite Protection Jetpack HorRocket VertRocket
    pad LeftShoulder
    wait 1
    expect focus $boost
    pad DPadUp
    wait 1
    expect not focus $boost
    pad DPadDown
    pad A
    wait 8
end
ask scene LoadingScene
until map stage1 ready within 20

# The bag holds only one jetpack, so buying another only works because the first one was used up. It costs 60
# of the 70 gold that are left.
tap Boosts
until window BoostShopWindow Opened within 2
pad DPadRight
pad DPadRight
pad A
until purse Gold 10 within 2

# There isn't enough gold left for another Protection, so the shop asks for crystals. There aren't enough of
# those either, so the popup stays open.
pad DPadLeft
pad A
until window BoostPurchasePopup Opened within 2
pad A
wait 0.5
expect window BoostPurchasePopup Opened
