import type { CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import type { Post } from "#common/records/post.ts";
import { FileImage } from "#features/files/public.ts";

/** Requested size in pixels: twice the width of the wall, for high-resolution screens. */
const size = { width: 1360 };

/**
 * Shows the picture of a post in the width set by its author, a share of the card. On tablets it is at least half as wide as the card, on
 * phones as wide as the card.
 */
export function PostPoster({
  post: { poster, posterSize, posterAspectRatio },
  isTmp,
}: {
  post: Pick<Post, "poster" | "posterSize" | "posterAspectRatio">;
  /** Whether the post with this picture is not saved yet. */
  isTmp?: boolean;
}) {
  const { t } = useTranslation("posts");
  if (!poster) return null;
  const style = {
    "--share": Number(posterSize ?? 100) / 100,
    // reserves the space until the picture is loaded
    aspectRatio: `auto ${(posterAspectRatio ?? "16:9").replace(":", "/")}`,
  } as CSSProperties;
  return (
    <div className="px-4 pb-3 sm:px-5">
      <FileImage
        key={poster}
        id={poster}
        size={size}
        isTmp={isTmp}
        alt={t("posts:components.posterField.avatarText")}
        style={style}
        className="mx-auto flex w-full rounded-md bg-press object-cover sm:w-[calc(100%*max(var(--share),0.5))] lg:w-[calc(100%*var(--share))]"
      />
    </div>
  );
}
