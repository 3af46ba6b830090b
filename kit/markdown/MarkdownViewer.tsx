import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { PlainOnFailure } from "./PlainOnFailure.tsx";
import { hasTags, isPlainText, isTooComplex } from "./safety.ts";

const PlainText = ({ text }: { text: string }) => <div className="whitespace-pre-line">{text}</div>;
const noDelay = 0;
// `PlainText` replaces a renderer whose code cannot be loaded.
const RenderedMarkdown = lazyNamed(() => import("./RenderedMarkdown.tsx"), "RenderedMarkdown", noDelay, PlainText);
const TaggedMarkdown = lazyNamed(() => import("./TaggedMarkdown.tsx"), "TaggedMarkdown", noDelay, PlainText);

/** Loads the code that a text needs, so that it renders immediately. */
export async function preloadMarkdown(text: string) {
  if (!isPlainText(text)) await (hasTags(text) ? TaggedMarkdown : RenderedMarkdown).preload();
}

type MarkdownViewerProps = {
  text?: string;
  /** Displays HTML tags as text instead of interpreting them. Set for emails, whose text is not written as HTML. */
  showsTags?: boolean;
  className?: string;
};

/** Renders markdown. Everything but formatting is removed. */
export const MarkdownViewer = memo(function MarkdownViewer({ text = "", showsTags = false, className = "" }: MarkdownViewerProps) {
  const plain = <PlainText text={text} />;
  if (isPlainText(text) || isTooComplex(text)) return <article className={`markdown ${className}`}>{plain}</article>;
  const Renderer = hasTags(text) && !showsTags ? TaggedMarkdown : RenderedMarkdown;
  return (
    <article className={`markdown ${className}`}>
      <PlainOnFailure text={text} plain={plain}>
        {/* The plain text reserves the space until the code has loaded. */}
        <Suspense fallback={<div className="invisible">{plain}</div>}>
          <Renderer text={text} />
        </Suspense>
      </PlainOnFailure>
    </article>
  );
});
