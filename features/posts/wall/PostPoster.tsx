import type { CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import type { Post } from "#common/records/post.ts";
import { FileImage } from "#features/files/public.ts";

/** In pixels, for screens that draw two for one. */
const size = { width: 1360 };

/** The picture of a post, as wide as its writer wanted. What would be narrow is half as wide on a tablet, and phones have no room to give away. */
export function PostPoster({
  post: { poster, posterSize, posterAspectRatio },
}: {
  post: Pick<Post, "poster" | "posterSize" | "posterAspectRatio">;
}) {
  const { t } = useTranslation("posts");
  if (!poster) return null;
  const style = {
    "--share": Number(posterSize ?? 100) / 100,
    // keeps the place until the picture says itself how high it is
    aspectRatio: `auto ${(posterAspectRatio ?? "16:9").replace(":", "/")}`,
  } as CSSProperties;
  return (
    <div className="px-4 pb-3 sm:px-5">
      <FileImage
        key={poster}
        id={poster}
        size={size}
        alt={t("posts:components.posterField.avatarText")}
        style={style}
        className="mx-auto flex w-full rounded-md bg-press object-cover sm:w-[calc(100%*max(var(--share),0.5))] lg:w-[calc(100%*var(--share))]"
      />
    </div>
  );
}
