/*
 * Draws a video in one of two ways. Properties that lead to a link target with a player are shown
 * by `VideoPlayer`. Anything else falls back to the browser's `video` element, with source and
 * poster passed through `safeUrl`.
 */
import type { Properties } from "#common/document/types.ts";
import { safeUrl } from "../../rendering/safeUrl.ts";
import { linkTargetOf } from "../../media/links.ts";
import type { Size } from "../../media/sizes.ts";
import { hasPlayer, VideoPlayer, type PlayerTexts } from "../../media/VideoPlayer.tsx";

const texts: PlayerTexts = {
  youtube: { title: "Video Player", preview: "youtube_video_preview" },
  vimeo: { title: "Video Player", preview: "vimeo_video_preview" },
  dailymotion: { title: "Dailymotion Video Player", preview: "daylimotion_video_preview" },
};

/**
 * Property values are untyped, so other types and empty strings become undefined, which lets the
 * `??` defaults apply.
 */
const nonEmptyText = (value: unknown) => (typeof value === "string" && value ? value : undefined);

/** Video in the provider's player, or a file in the browser's. */
export function VideoView({ props = {}, size }: { props: Properties | undefined; size: Size }) {
  const target = linkTargetOf(props);
  // The key makes React mount a new player when the id changes, so no state of the previous video
  // remains.
  if (target && hasPlayer(target, texts)) return <VideoPlayer key={target.id} {...{ target, size, texts }} />;
  return (
    // eslint-disable-next-line jsx-a11y/media-has-caption -- uploaded videos have no caption files
    <video
      src={safeUrl(props.src)}
      poster={safeUrl(props.poster)}
      {...size}
      preload="metadata"
      controls
      playsInline
      draggable={false}
      style={{
        backgroundColor: nonEmptyText(props.bgColor) ?? "transparent",
        objectFit: (nonEmptyText(props.fit) ?? "contain") as "contain",
      }}
      className="size-full rounded-lg"
    />
  );
}
