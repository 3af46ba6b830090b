// Options shared by records of several features, in display order.

export const contactTypes = [
  "other",
  "phone",
  "email",
  "telegram",
  "facebook",
  "instagram",
  "viber",
  "linkedin",
  "skype",
  "slack",
  "whatsapp",
  "discord",
] as const;
export type ContactType = (typeof contactTypes)[number];

/** Platforms of portfolio links. */
export const portfolioPlatforms = [
  "other",
  "gitHub",
  "gitLab",
  "bitbucket",
  "figma",
  "dribbble",
  "behance",
  "linkedIn",
  "sketch",
  "adobe",
  "inVision",
  "artStation",
  "upwork",
  "fiverr",
  "freelancer",
  "stackOverflow",
  "medium",
] as const;
export type PortfolioPlatform = (typeof portfolioPlatforms)[number];

/** Colours of tags, statuses and badges. Records without one store "no_color". */
export const paletteColors = [
  "gray",
  "amber",
  "orange",
  "lime",
  "sky",
  "purple",
  "fuchsia",
  "rose",
  "emerald",
  "indigo",
  "yellow",
  "teal",
  "red",
  "blue",
  "green",
] as const;
export type PaletteColor = (typeof paletteColors)[number];

/** Ways to select people: directly, or by what they belong to. Used for respondents and post readers. */
export const respondentTypes = ["allUsers", "users", "candidates", "groups", "departments", "positions", "levels"] as const;
export type RespondentType = (typeof respondentTypes)[number];

/** Display types of survey scales. */
export const scaleTypes = ["mood", "iconic", "choice", "rating", "slider", "custom"] as const;
export type ScaleType = (typeof scaleTypes)[number];

/** Ways to select who completes a step of a process or approves time off. */
export const responsibleKinds = ["particular", "departmentHead", "groupHead", "supervisor"] as const;
export type ResponsibleKind = (typeof responsibleKinds)[number];
