import rehypeRaw from "rehype-raw";
import { RenderedMarkdown } from "./RenderedMarkdown.tsx";

/** Renders markdown that contains HTML, whose parser is large and loads separately. */
export const TaggedMarkdown = ({ text }: { text: string }) => <RenderedMarkdown text={text} tagPlugins={[rehypeRaw]} />;
