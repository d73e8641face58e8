#pragma once

#include "engine/flow/Operators.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Quarro::ReactiveWalletExtensions {

// Only those values that the player has paid for; `price` gives each one's price, as an amount or a list of
// them. A newer value takes the place of one that still waits for the player.
template <class F>
auto WhereWithdrawn(F price, IWalletToolset& wallet) {
    return [price, &wallet]<class T>(const Stream<T>& requests) {
        auto pay = [price, &wallet](const T& value) {
            return wallet.ObservableWithdraw(price(value)) | Where([](bool isPaid) { return isPaid; }) |
                   Select([value](bool) { return value; });
        };
        return requests | Select(pay) | SwitchLatest();
    };
}

}  // namespace Quarro::ReactiveWalletExtensions
