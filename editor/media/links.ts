import type { Properties } from "#common/document/types.ts";
import { frameUrl } from "../rendering/safeUrl.ts";
import { hosts } from "./hosts.ts";

export type ProviderName = "youtube" | "vimeo" | "dailymotion" | "twitter" | "figma" | "instagram";
/** Provider of a linked page, and the page's id there. Frames from imported HTML have the host name as type. */
export type LinkTarget = { type: string | null; id: string; url: string };

/** Substrings that identify a provider; the first match counts. */
export const videoProviderDomains: [string, ProviderName][] = [
  ["youtube.com", "youtube"],
  ["youtu.be", "youtube"],
  ["vimeo.com", "vimeo"],
  ["dailymotion.com", "dailymotion"],
  ["dai.ly", "dailymotion"],
];
const embedProviderDomains: [string, ProviderName][] = [
  ...videoProviderDomains,
  ["twitter", "twitter"],
  ["https://x.com/", "twitter"],
  ["figma", "figma"],
  ["instagram.com", "instagram"],
];

const detect = (domains: [string, ProviderName][]) => (link: string) => domains.find(([domain]) => link.includes(domain))?.[1];
export const detectVideoProvider = detect(videoProviderDomains);
export const detectEmbedProvider = detect(embedProviderDomains);

/** Patterns before the video id; the last match counts. */
const youtubeIdPrefixes = /youtu\.be\/|v\/|u\/\w\/|embed\/|watch\?v=|&v=/g;

function youtubeId(link: string) {
  const last = [...link.matchAll(youtubeIdPrefixes)].at(-1);
  const id = last && link.slice(last.index + last[0].length).split(/[#&?]/)[0];
  return id?.length === 11 ? id : undefined;
}

/** Returns "x8abc" for "…/video/x8abc_a-title", and for the selected video of a hub, "…/hub/x9q_news#video=x8abc". */
function dailymotionId(link: string) {
  const [, id, selectedId] = /.dailymotion\.com\/(?:video|hub)\/([^_]+)(?:_[^#]*#video=([^_&]+))?/.exec(link) ?? [];
  return selectedId ?? id;
}

/** Returns the id of a part of the file, or "unknown" for links to the whole file. */
function figmaId(link: string) {
  const url = URL.parse(link);
  return url ? url.searchParams.get("node-id") || "unknown" : undefined;
}

/** Functions that return the id in a link, by provider. */
export const embedProviderIds: Record<ProviderName, (link: string) => string | undefined> = {
  youtube: youtubeId,
  vimeo: (link) => URL.parse(link)?.pathname.split("/")[1] || undefined,
  dailymotion: dailymotionId,
  twitter: (link) => /\/status\/(\d+)/.exec(link)?.[1],
  figma: figmaId,
  instagram: (link) => /instagram\.com\/(?:p|reel|tv)\/([^/?#&]+)/.exec(link)?.[1],
};

/** Checks for local files and data URLs, which readers cannot open. */
export const isLocalUrl = (url: string) => /^\s*(data|file|blob|cid):/i.test(url);

/** Parses any link. If it has no id of a provider, the whole page is embedded. */
export function resolveLink(url: string): LinkTarget {
  const type = detectEmbedProvider(url) ?? null;
  return { type, id: (type && embedProviderIds[type](url)) || url, url };
}

/** Returns the link target in the props of a stored element, if it has a valid one. */
export function linkTargetOf(props: Properties | undefined): LinkTarget | undefined {
  const stored = props?.provider as Partial<LinkTarget> | null | undefined;
  if (typeof stored !== "object" || !stored) return undefined;
  const { type, id, url } = stored;
  return { type: typeof type === "string" ? type : null, id: typeof id === "string" ? id : "", url: typeof url === "string" ? url : "" };
}

const players: Record<string, (target: LinkTarget) => string> = {
  youtube: ({ id }) => `${hosts.youtube}/embed/${id}`,
  vimeo: ({ id }) => `${hosts.vimeo}/video/${id}`,
  dailymotion: ({ id }) => `${hosts.dailymotion}/embed/video/${id}`,
  figma: ({ url }) => `${hosts.figma}/embed?embed_host=share&url=${encodeURIComponent(url)}`,
};

/** Returns the URL of the player, otherwise of the linked page; undefined for pages of the client and URLs that run scripts. */
export const playerUrl = (target: LinkTarget): string | undefined =>
  target.type && Object.hasOwn(players, target.type) ? players[target.type]!(target) : frameUrl(target.url);
