// Imports nothing: layouts are checked before there are screens.

/** The places that stand behind windows and pages, each a picture `scene/NAME.jpg`. */
export type SceneName =
  | 'forge' | 'stable' | 'starHall' | 'treasury' | 'armoury' | 'guildHall' | 'library' | 'alchemy' | 'silkRoom' | 'swordTomb' | 'heavenGate'
  | 'cliff' | 'swordPeak' | 'beastGrove' | 'lotusPond' | 'dragonCave' | 'cloudSea' | 'deepSea' | 'temple' | 'arena' | 'bambooMoon' | 'frostLake'
  | 'volcano' | 'thunder' | 'bodhi' | 'market' | 'fireworks' | 'altar' | 'rainBridge' | 'peachGarden' | 'teaHouse' | 'trialTower' | 'demonRealm'
  | 'wedding' | 'mine' | 'moonPalace' | 'harbour' | 'terraces' | 'summit' | 'waterfall' | 'soulRiver' | 'desertGate' | 'totems' | 'runeHall'
  | 'bloodThrone' | 'darkForge' | 'ringVault' | 'warCamp' | 'blackKeep' | 'goldenCave' | 'snakeTemple' | 'phoenixNest' | 'meadow' | 'pilgrimRoad';

/** What stands behind a window that tells how something has come out (`Mood`). */
export type MoodName = 'prize' | 'victory' | 'rise' | 'defeat';
