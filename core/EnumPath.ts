/** Where resources lie. */
export const EnumPath = {
  BP_MAP: 'maps/', BP_GODWEAPON: 'actors/godweapon/', DB_JSON: 'json/', BP_BLOODSUCK: 'actors/xixuekerun/',
  BP_REPLACE: 'actors/replace/', BP_EFFECT: 'actors/effects/', BP_ACTORS: 'res/actors/', BP_GUI: 'gui/',
  BP_ROLE: 'actors/role/', BP_ATLAS: 'atlas/', BP_NPC: 'actors/npc/', BP_SHADER: 'material/', BP_WING: 'actors/wing/',
  BP_GODPET: 'actors/yuangod/', BP_MOUNT: 'actors/mount/', BP_SOUND: 'res/sound/', BP_PET: 'actors/pet/',
  BP_MOSHEN: 'actors/demongod/', BP_WEAPON: 'actors/weapon/', BP_JS: 'js/', BP_GOD_ANM: 'actors/godanm/',
  BP_FGUI: 'fgui/', BP_DEMONSOUL: 'actors/demonsoul/', lh: '.lh', BP_WUHUN: 'actors/wuhun/', SampleScene: 'SampleScene.lh',
} as const;
