# If the game has several level catalogs, the player can choose on the home screen which one is played. This
# test adds a demo catalog.
ask returning told
until map stage1 ready within 20
tap MapUi/Home
until window MainMenuWindow Opened within 10
until shutter open within 10
wait 1
ask reads Catalog/Label Production
tap Stage/Catalog
wait 0.6
key Up
key Up
key Enter
wait 0.4
ask reads Catalog/Label Demo
tap Play/Button
until map stage1 ready within 20
expect chosen Handle With Paws
tap MapUi/Home
until window MainMenuWindow Opened within 10
ask reads Catalog/Label Demo
