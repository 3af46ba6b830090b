/*
 * Draws the picture and, if it has alt text, a badge with a tooltip that shows this text. Props
 * are unknown values from the document, so those that are not strings count as empty text.
 */
import type { Properties } from "#common/document/types.ts";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { useEditorFiles } from "../../media/files.ts";
import { ownFileId } from "../../media/ownFile.ts";
import type { Size } from "../../media/sizes.ts";

/**
 * The null props of a new block become "" here, which lets `bgColor` fall back to "transparent"
 * through `||`.
 */
const toText = (value: unknown) => (typeof value === "string" ? value : "");

/** Image with its external URL or, for stored files, with the URL for the current user. */
export function ImageView({ props = {}, size }: { props: Properties | undefined; size: Size }) {
  const { src } = useEditorFiles();
  // Without an id, the source is not a stored file and is used as the URL unchanged.
  const id = ownFileId(props.src);
  const alt = toText(props.alt);
  return (
    <>
      <img
        src={id ? src(id) : toText(props.src)}
        alt={alt}
        {...size}
        decoding="async"
        loading="lazy"
        draggable={false}
        style={{ objectFit: (toText(props.fit) || "contain") as "contain", backgroundColor: toText(props.bgColor) || "transparent" }}
        className="size-full rounded-lg"
      />
      {alt && (
        <DescriptionTooltip title={alt}>
          <span className="absolute bottom-2 left-2 rounded-sm bg-tip px-1.5 text-[11px]/4 font-semibold text-tip-text">ALT</span>
        </DescriptionTooltip>
      )}
    </>
  );
}
