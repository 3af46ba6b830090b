/*
 * Provides the base URLs of media services, where a JSON object in the build settings can replace
 * single entries and the others keep their defaults.
 */
import { buildSettings } from "#core/settings.ts";

/**
 * Without a slash at the end, because the paths appended to them start with one.
 */
const defaultHosts = {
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

/** Hosts of players, preview images and posts. */
export const hosts: typeof defaultHosts = {
  ...defaultHosts,
  ...(JSON.parse(buildSettings.mediaHosts || "{}") as Partial<typeof defaultHosts>),
};
