/** The statuses that rules ask for. The others only show: their rows stand in the table `buff`. */
export const StatusType = {
  /** Fights; while it lasts, nobody's life refills by itself. */
  fighting: 1,
  /** Neither walks nor casts. */
  stunned: 3,
  /** Is held where it stands. */
  frozen: 4,
  /** Carried by another: the mount stays as it is. */
  carried: 6,
  /** The value names the mount's look. */
  mounted: 7,
  /** Escorts goods. */
  escorting: 10,
  /** The value is the side, on boss maps with two. */
  side: 11,
  /** May be attacked. */
  pk: 12,
  /** Turned into another figure, with its skills. */
  madeOver: 14,
  /** A monster that nobody may attack. */
  untouchable: 18,
  /** Lies dead, whatever it is asked to do. */
  fallen: 19,
  /** Holds a pose that leaves no time for a mount. */
  posing: 28,
  /** What monsters show that carry a buff. */
  buffedMonster: 50,
  /** A monster at whose level 0 nobody may attack it. */
  guarded: 52,
  /** The value is the camp, on the kings' map. */
  camp: 54,
  /** The comfort that the trial of a privilege card lends. */
  cardTrial: 59,
  /** The value is the VIP level. */
  vip: 151,
  /** Falls without being asked how it wants to return. */
  quietDeath: 153,
  /** Dead until it is revived. */
  dead: 201,
  /** Only the basic attack is left. */
  basicOnly: 207,
  /** Turned into another figure, by another cause. */
  madeOverToo: 242,
  /** Makes the companions' strikes slower by its parameter, in 1/10000, or faster. */
  companionPace: 230,
  /** An arena holds everybody for so long, then the fight begins. */
  countdown: 268,
  /** Cannot blink. */
  noBlink: 274,
  /** Only the basic attack is left, by another cause. */
  basicOnlyToo: 279,
  /** May not speak; the speaker himself sees what he says. */
  muted: 401,
  /** Raises maximum life by its parameter, in 1/10000. */
  moreLife: 555,
  /** A demon god about to fall. */
  challenge: 904,
  /** Hit by somebody a moment ago. */
  inFight: 10009,
  casting: 10012,
  heldInCast: 10013,
  /** The value is how often somebody may still fall in an arena. */
  lives: 16_001,
  /** Has the shape of a mountain-sea monster: the value names it. */
  mountainSea: 16_201,
  /** Neither mounts nor dismounts. */
  keptInSaddle: 10018,
  /** Queued for an arena: no flying off. */
  noTeleport: 10019,
  /** How long a skill works on. */
  skillTime: 10030,
  /** New players move faster for a while. */
  newcomerSpeed: 69899999,
} as const;
