#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/TypeKey.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace Corvane::AppModules {

// The icons for pages of settings: see `IAppModuleNode`.
NAMED_ENUM(NodeIcon, Airplane, AlertCircle, AlertTriangle, ArrowDown, ArrowLeft, ArrowRight, ArrowUp, Bell,
           Car, Char1, Char2, Char3, CharGraph, Checkmark, Clock, Clouds, CloudsRainy, CloudsRainySunny,
           CloudsRainyThunder, CloudsThunder, Crosshair, Cut, DayCalendar, Download, Eject, EyeDropper,
           Female, File, FileCabinet, FinnishBanner, Flag, FlagFinnish, Folder, FolderBack, GKey, Globe,
           GridBlocks, GridImageText, GridImageTextList, GridLayout, HamburgerMenu, House, Image,
           ImageCollection, Info, Letter, LightBulb, Link, List, LoadingBar, LockLocked, LockUnlocked,
           MagnifyingGlass, Male, Marker, Maximize, Microphone, Minimize, Minus, MobilePhone, Money, Move,
           MultiUser, Next, PacmanGhost, Paperclip, Pause, Pen, PenAdd, PenMinus, Play, Plus, Podium,
           Previous, ReceptionSignal, Redo, Refresh, Rotate, Ruler, RulerRect, SettingsCog, ShoppingBasket,
           ShoppingCart, SingleUser, SmartPhone, Sound, SpeechBubbleRound, SpeechBubbleSquare,
           SpeechBubblesRound, SpeechBubblesSquare, StarPointer, Stop, Stretch, Table, Tag, TestTube, Timer,
           TrafficStopLight, Transparent, Tree, TriangleDown, TriangleLeft, TriangleRight, TriangleUp, Undo,
           Upload, WifiSignal, X)

// A page of settings. An external editor shows the pages to the game's developers, arranged as a tree. The
// game itself shows none of them. It reads only the version, from
// `Settings::Application::ApplicationSettings`.
class IAppModuleNode {
public:
    virtual ~IAppModuleNode() = default;
    virtual std::string NodeName() const = 0;
    virtual NodeIcon EditorIcon() const { return NodeIcon::Minus; }
    virtual std::vector<const IAppModuleNode*> SubNodes() const { return {}; }
};

// A page at the top of the tree.
class ModuleRootNode : public IAppModuleNode {
public:
    // "Corvane::AppModules::ApplicationSettings" gives "Application".
    static std::string TrimNodeName(std::string_view typeName);

    // The registered pages, sorted by name. They must be unregistered before they are destroyed.
    static const std::vector<const ModuleRootNode*>& RootNodes();
    static void Register(const ModuleRootNode& node);
    static void Unregister(const ModuleRootNode& node);
    static Stream<Unit> OnNodesChanged();
};

// A page whose values come from the asset named after its type.
template <class T>
class SettingsRootNodeSingleton : public ModuleRootNode {
public:
    std::string NodeName() const override { return TrimNodeName(TypeName<T>()); }

    static std::shared_ptr<const T> Instance() {
        constexpr std::string_view Name = TypeName<T>();
        static const std::string address = "Settings/" + std::string(Name.substr(Name.rfind(':') + 1));
        return Assets::Current().Load<T>(address);
    }
};

}  // namespace Corvane::AppModules
