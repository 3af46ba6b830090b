import { useEffect, useState } from "react";
import { hosts } from "./hosts.ts";
import type { LinkTarget } from "./links.ts";

/** Requests data of another host, without the HTTP client of the service, which would send the user's token. */
async function fetchJson(url: string): Promise<unknown> {
  const response = await fetch(url, { credentials: "omit" });
  return response.json();
}

const thumbnailUrls: Record<string, (id: string) => string | Promise<string>> = {
  youtube: (id) => `${hosts.youtubePictures}/vi/${id}/default.jpg`,
  async vimeo(id) {
    const [video] = (await fetchJson(`${hosts.vimeoData}/api/v2/video/${id}.json`)) as { thumbnail_medium: string }[];
    return video!.thumbnail_medium;
  },
  async dailymotion(id) {
    const video = (await fetchJson(`${hosts.dailymotionData}/video/${id}?fields=thumbnail_url`)) as { thumbnail_url: string };
    return video.thumbnail_url;
  },
};

const thumbnails = new Map<string, Promise<string>>();

/** Resolves to the URL of a video's preview image, or to an empty string if there is none. Each is requested only once. */
function findThumbnail(type: string, id: string): Promise<string> {
  const key = `${type} ${id}`;
  const cached = thumbnails.get(key);
  if (cached) return cached;
  const request = Promise.resolve(thumbnailUrls[type]?.(id) ?? "").catch(() => "");
  thumbnails.set(key, request);
  return request;
}

export function useThumbnail({ type, id }: LinkTarget): string {
  const [url, setUrl] = useState("");
  useEffect(() => {
    let isCurrent = true;
    void findThumbnail(type ?? "", id).then((found) => isCurrent && setUrl(typeof found === "string" ? found : ""));
    return () => void (isCurrent = false);
  }, [type, id]);
  return url;
}
