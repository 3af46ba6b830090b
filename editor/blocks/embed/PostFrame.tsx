import { useEffect, useRef } from "react";
import type { Size } from "../../media/sizes.ts";
import { useIsNearViewport } from "../../media/useVisibilityWatch.ts";
import { postPage } from "./postPage.ts";

/** Space for the post's border, in pixels. */
const margin = 16;
/** Checks a width or height in a message of the external page. */
const isLength = (value: unknown): value is number => Number.isInteger(value) && (value as number) > 0 && (value as number) < 10_000;

type PostFrameProps = { id: string; onSize: (size: Size) => void };

/** Embedded post of X, as high as its content. */
export function PostFrame({ id, onSize }: PostFrameProps) {
  const box = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLIFrameElement>(null);
  const isNear = useIsNearViewport(box);
  const latestOnSize = useRef(onSize);
  useEffect(() => void (latestOnSize.current = onSize));

  useEffect(() => {
    function handleMessage({ source, data }: MessageEvent<Partial<Size> | null>) {
      // "outside.html" displays the page in a frame of its own.
      const pageWindow = frame.current?.contentWindow?.[0];
      if (!pageWindow || source !== pageWindow) return;
      const { width, height } = data ?? {};
      if (isLength(width) && isLength(height)) latestOnSize.current({ width, height: height + margin });
    }
    addEventListener("message", handleMessage);
    return () => removeEventListener("message", handleMessage);
  }, []);

  return (
    <div ref={box} className="size-full overflow-hidden rounded-lg bg-press">
      {isNear && <iframe ref={frame} title="Post" name={postPage(id)} src="/outside.html" allowFullScreen className="size-full border-0" />}
    </div>
  );
}
