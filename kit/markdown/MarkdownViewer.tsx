import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import "./markdown.css";

const PlainText = ({ text }: { text: string }) => <div className="whitespace-pre-line">{text}</div>;
const RenderedMarkdown = lazyNamed(() => import("./RenderedMarkdown.tsx"), "RenderedMarkdown", 0, PlainText);

/** A text in markdown as its reader should see it. Whatever in it is more than formatting is left out. */
export const MarkdownViewer = memo(function MarkdownViewer({ text = "", className = "" }: { text?: string; className?: string }) {
  return (
    <article className={`markdown ${className}`}>
      {/* the raw text holds the place of the finished one, so that nothing below it jumps far */}
      <Suspense fallback={<div className="invisible whitespace-pre-line">{text}</div>}>
        <RenderedMarkdown text={text} />
      </Suspense>
    </article>
  );
});
