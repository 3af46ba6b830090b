/*
 * Shows the markdown viewer with sample texts in several surroundings: on its own, in a
 * description box, in a tooltip and beside a text area. The components pass a fixed text on and
 * hold no state, except the one with the text area, which feeds the viewer what is typed. The
 * default export registers them under one title.
 */
import { useState } from "react";
import { DescriptionBox } from "../card/DescriptionBox.tsx";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { gallery } from "../gallery/gallery.ts";
import { MarkdownViewer } from "./MarkdownViewer.tsx";
import { escapeMarkdown } from "./safety.ts";

/**
 * The link to #what-helps depends on the heading below: the viewer splits "What helps" into "What"
 * and "helps" and joins them in lower case as the id what-helps. Renaming the heading means
 * changing the link.
 */
const vacancy = `Shape the screens that a skipper reads in rain and at night. You will own the display of **one instrument** from the first sketch to the sea trial.
Questions go to [Clara](mailto:clara@northbeam.com), see also [what helps](#what-helps).

## What you will do

- Watch people steer, then draw what they need and nothing else
- Build prototypes that run on the real instrument
  - in the [workshop](https://example.com) on Tuesdays
- Keep our small design system honest

### What helps

1. A portfolio of products that people use while doing something else
2. English for daily work, Ukrainian or German for the workshop

> A good display is one that nobody talks about.

- [x] Portfolio
- [ ] Two references

| Step | Days |
| --- | --- |
| Phone screen | 2 |
| Test task | ~~7~~ 5 |

\`\`\`ts
// the depth below the keel
const depth = (sounder: Sounder) => sounder.read() - 1.8;
\`\`\`

Press \`Ctrl+Enter\` to send.
`;

const Article = () => <MarkdownViewer text={vacancy} className="max-w-3xl" />;
const Description = () => <DescriptionBox titleName="description" description={vacancy} />;
const Notes = () => <DescriptionBox titleName="notes" description="Prefers mornings. Speaks **Ukrainian** and *Polish*." />;

const InTooltip = () => (
  <ClampedTooltip title={<MarkdownViewer text={"Call **before noon**, see [the plan](https://example.com) and `steps`"} />}>
    <button type="button">Notes</button>
  </ClampedTooltip>
);

/**
 * Only the name goes through escapeMarkdown, so the strong tags around it still count as
 * formatting while its asterisks, tag and link are input to be shown literally.
 */
const NamesInText = () => (
  <MarkdownViewer text={`<strong>${escapeMarkdown("*Ann* <img src=x> & [Co](https://example.com)")}</strong> will own the company.`} />
);

/** Shows arbitrary input. */
function Typed() {
  // Each edit gives the viewer a new text, which also resets its error boundary after a failed
  // rendering.
  const [text, setText] = useState("");
  return (
    <div className="grid gap-4 md:grid-cols-2">
      <textarea
        aria-label="Markdown"
        value={text}
        onChange={(event) => setText(event.target.value)}
        className="h-40 rounded-md border border-control bg-field p-2"
      />
      <MarkdownViewer text={text} />
    </div>
  );
}

export default gallery("Texts in markdown", { Article, Description, Notes, InTooltip, NamesInText, Typed });
