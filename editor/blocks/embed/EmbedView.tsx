/*
 * Displays a link target in the way that suits its type. Targets with a supported player go to
 * `VideoPlayer`, posts of `twitter` to a frame that reports its size, and the others to a plain
 * page frame. Frames of `instagram` and `figma` wait until the user has scrolled near them, while
 * other pages are rendered at once.
 */
import { useRef, type ReactNode } from "react";
import { safeUrl } from "../../rendering/safeUrl.ts";
import { linkAttributes } from "../../rendering/marks.ts";
import { hosts } from "../../media/hosts.ts";
import { playerUrl, type LinkTarget } from "../../media/links.ts";
import type { Size } from "../../media/sizes.ts";
import { useIsNearViewport } from "../../media/useVisibilityWatch.ts";
import { hasPlayer, VideoPlayer, type PlayerTexts } from "../../media/VideoPlayer.tsx";
import { PostFrame } from "./PostFrame.tsx";

const texts: PlayerTexts = {
  youtube: { title: "Embed Player", preview: "youtube_embed_preview" },
  vimeo: { title: "Embed Player", preview: "vimeo_embed_preview" },
  dailymotion: { title: "Dailymotion Embed Player", preview: "daylimotion_embed_preview" },
};

type EmbedViewProps = { provider: LinkTarget; size: Size; onSize: (size: Size) => void };

/** Embedded content in the provider's player or as a frame. */
export function EmbedView({ provider: target, size, onSize }: EmbedViewProps) {
  const { type, id } = target;
  // Here and for posts, the `key` makes React mount a new component when the id changes, so no
  // state of the previous content remains.
  if (hasPlayer(target, texts)) return <VideoPlayer key={id} {...{ target, size, texts }} />;
  if (type === "twitter") return <PostFrame key={id} id={id} onSize={onSize} />;
  if (type === "instagram")
    return (
      <RenderWhenNear>
        <PageFrame url={`${hosts.instagram}/p/${id}/embed`} size={size} />
      </RenderWhenNear>
    );
  // `playerUrl` can return nothing for a target. The link is passed along for that case, and goes
  // through `safeUrl` because it becomes an `href`.
  const page = <PageFrame url={playerUrl(target)} link={safeUrl(target.url)} size={size} />;
  return type === "figma" ? <RenderWhenNear>{page}</RenderWhenNear> : page;
}

/** Renders its content once the user has scrolled near it. */
function RenderWhenNear({ children }: { children: ReactNode }) {
  // The box is rendered even while it is empty, because its own position decides whether the
  // content is near.
  const box = useRef<HTMLDivElement>(null);
  const isNear = useIsNearViewport(box);
  return (
    <div ref={box} className="size-full">
      {isNear && children}
    </div>
  );
}

type PageFrameProps = {
  url: string | undefined;
  /** Link to show if there is no `url`, because the page cannot be framed. */
  link?: string;
  /**
   * Sets the `width` and `height` attributes of the frame, although its classes stretch it to fill
   * the container.
   */
  size: Size;
};

const PageFrame = ({ url, link, size }: PageFrameProps) => (
  <div className="relative size-full overflow-hidden rounded-lg bg-press">
    {url ? (
      <iframe title="Frame" src={url} {...size} allowFullScreen className="absolute inset-0 size-full border-0" />
    ) : (
      link && (
        <p className="grid size-full place-items-center p-4">
          <a href={link} {...linkAttributes}>
            {link}
          </a>
        </p>
      )
    )}
  </div>
);
