# Two quick presses on an offer buy it once. The next press buys it again.
ask returning told
until map stage1 ready within 20
ask earn Gold 80
ask window ShopWindow
until window ShopWindow Opened within 2
pad DPadRight
pad DPadRight
pad DPadRight
pad A
pad A
wait 0.3
expect boost Protection 1
pad A
until boost Protection 2 within 1
