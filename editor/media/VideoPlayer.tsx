/*
 * Shows a preview image and the provider's player in one box. The iframe is only rendered while
 * the box counts as near the viewport, and the preview covers it until it has loaded, then moves
 * behind it. Callers must check the target with hasPlayer first, because the component relies on a
 * type that has texts.
 */
import { useRef, useState } from "react";
import { playerUrl, type LinkTarget } from "./links.ts";
import type { Size } from "./sizes.ts";
import { useThumbnail } from "./thumbnails.ts";
import { useIsNearViewport } from "./useVisibilityWatch.ts";

/** Accessible names of frame and preview, by provider. */
export type PlayerTexts = Record<string, { title: string; preview: string }>;

/**
 * Object.hasOwn ignores inherited names such as "constructor", which could otherwise pass as a
 * provider, since stored types can be any string.
 */
export const hasPlayer = ({ type, id }: LinkTarget, texts: PlayerTexts) => !!id && !!type && Object.hasOwn(texts, type);

/**
 * Appended to the player URL as it is. The leading question mark fits because the Vimeo URL ends
 * with the video id and has no query yet.
 */
const playerOptions: Record<string, string> = { vimeo: "?badge=0&byline=0&portrait=0&title=0" };

type VideoPlayerProps = { target: LinkTarget; size: Size; texts: PlayerTexts };

/** Player of a video, which loads when the user scrolls near it. Until then, a preview image is visible. */
export function VideoPlayer({ target, size, texts }: VideoPlayerProps) {
  const box = useRef<HTMLDivElement>(null);
  const isNear = useIsNearViewport(box);
  const thumbnail = useThumbnail(target);
  const [isLoaded, setLoaded] = useState(false);
  const { title, preview } = texts[target.type!]!;
  return (
    <div ref={box} className="relative size-full overflow-hidden rounded-lg bg-press">
      {thumbnail && (
        <img
          src={thumbnail}
          alt={preview}
          draggable={false}
          onError={({ currentTarget }) => void (currentTarget.hidden = true)}
          className={`absolute inset-0 size-full object-cover ${isNear && isLoaded ? "-z-1 opacity-0" : "z-1"}`}
        />
      )}
      {isNear && (
        <iframe
          title={title}
          src={playerUrl(target) + (playerOptions[target.type!] ?? "")}
          {...size}
          allowFullScreen
          allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
          onLoad={() => setLoaded(true)}
          className="absolute inset-0 size-full border-0"
        />
      )}
    </div>
  );
}
