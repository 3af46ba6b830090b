import rehypeRaw from "rehype-raw";
import { RenderedMarkdown } from "./RenderedMarkdown.tsx";

/** For texts with HTML in them, which takes a parser as large as all of markdown. */
export const TaggedMarkdown = ({ text }: { text: string }) => <RenderedMarkdown text={text} readTags={[rehypeRaw]} />;
