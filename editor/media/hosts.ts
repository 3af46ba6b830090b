import { buildSettings } from "#core/settings.ts";

const known = {
  youtube: "https://www.youtube.com",
  youtubePictures: "https://img.youtube.com",
  vimeo: "https://player.vimeo.com",
  vimeoData: "https://vimeo.com",
  dailymotion: "https://www.dailymotion.com",
  dailymotionData: "https://api.dailymotion.com",
  figma: "https://www.figma.com",
  twitter: "https://platform.twitter.com",
  instagram: "https://www.instagram.com",
};

/** Where players, their pictures and posts come from. */
export const hosts: typeof known = { ...known, ...(JSON.parse(buildSettings.mediaHosts || "{}") as Partial<typeof known>) };
