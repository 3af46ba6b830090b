import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { PlainOnFailure } from "./PlainOnFailure.tsx";
import { hasTags, isPlainText, isTooDeep } from "./safety.ts";

const PlainText = ({ text }: { text: string }) => <div className="whitespace-pre-line">{text}</div>;
const RenderedMarkdown = lazyNamed(() => import("./RenderedMarkdown.tsx"), "RenderedMarkdown", 0, PlainText);
const TaggedMarkdown = lazyNamed(() => import("./TaggedMarkdown.tsx"), "TaggedMarkdown", 0, PlainText);

/** Fetches what it takes to draw a text at once. */
export async function preloadMarkdown(text: string) {
  if (!isPlainText(text)) await (hasTags(text) ? TaggedMarkdown : RenderedMarkdown).preload();
}

type MarkdownViewerProps = {
  text?: string;
  /** Tags stand there as they were typed, as in letters, instead of formatting the text. */
  showsTags?: boolean;
  className?: string;
};

/** A text in markdown as its reader should see it. Whatever in it is more than formatting is left out. */
export const MarkdownViewer = memo(function MarkdownViewer({ text = "", showsTags = false, className = "" }: MarkdownViewerProps) {
  const plain = <PlainText text={text} />;
  if (isPlainText(text)) return <article className={`markdown ${className}`}>{plain}</article>;
  const Finished = hasTags(text) && !showsTags ? TaggedMarkdown : RenderedMarkdown;
  return (
    <article className={`markdown ${className}`}>
      <PlainOnFailure text={text} plain={plain}>
        {/* the raw text holds the place of the finished one, so that nothing below it jumps far */}
        <Suspense fallback={<div className="invisible">{plain}</div>}>{isTooDeep(text) ? plain : <Finished text={text} />}</Suspense>
      </PlainOnFailure>
    </article>
  );
});
