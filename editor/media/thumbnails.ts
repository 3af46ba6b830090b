import { useEffect, useState } from "react";
import { hosts } from "./hosts.ts";
import type { Provider } from "./links.ts";

/** A plain request, because the client's HTTP client would send the user's token. */
async function ask(address: string): Promise<unknown> {
  const reply = await fetch(address, { credentials: "omit" });
  return reply.json();
}

const finders: Record<string, (id: string) => string | Promise<string>> = {
  youtube: (id) => `${hosts.youtubePictures}/vi/${id}/default.jpg`,
  async vimeo(id) {
    const [video] = (await ask(`${hosts.vimeoData}/api/v2/video/${id}.json`)) as { thumbnail_medium: string }[];
    return video!.thumbnail_medium;
  },
  async dailymotion(id) {
    const video = (await ask(`${hosts.dailymotionData}/video/${id}?fields=thumbnail_url`)) as { thumbnail_url: string };
    return video.thumbnail_url;
  },
};

const found = new Map<string, Promise<string>>();

/** Returns the preview image of a video, requested once. Without one, the video still plays. */
function findThumbnail(type: string, id: string): Promise<string> {
  const key = `${type} ${id}`;
  const known = found.get(key);
  if (known) return known;
  const asked = Promise.resolve(finders[type]?.(id) ?? "").catch(() => "");
  found.set(key, asked);
  return asked;
}

export function useThumbnail({ type, id }: Provider): string {
  const [address, setAddress] = useState("");
  useEffect(() => {
    let isCurrent = true;
    void findThumbnail(type ?? "", id).then((found) => isCurrent && setAddress(typeof found === "string" ? found : ""));
    return () => void (isCurrent = false);
  }, [type, id]);
  return address;
}
