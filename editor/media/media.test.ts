// @vitest-environment jsdom
import { expect, test } from "vitest";
import type { Block, Properties } from "#common/document/types.ts";
import { lockForm } from "#kit/form/lockForm.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { readHtml } from "../exchange/read.ts";
import { writeBlocks } from "../exchange/write.ts";
import { resolveLink } from "./links.ts";
import { fitToMaxSizes, resizeTo } from "./sizes.ts";

// Where the expected id is undefined, the whole link has to be the id. That happens for
// "tooshort10", which has 10 characters instead of 11, and for "vimeo.com/12345", which has no
// scheme and cannot be parsed as a URL. The link ending in "#twitter" stays with YouTube, because
// the first matching provider counts.
test.each([
  ["https://www.youtube.com/watch?app=desktop&v=abcdefghijk&t=5", "youtube", "abcdefghijk"],
  ["https://youtu.be/abcdefghijk?t=5", "youtube", "abcdefghijk"],
  ["https://www.youtube.com/embed/abcdefghijk#twitter", "youtube", "abcdefghijk"],
  ["https://youtu.be/tooshort10", "youtube", undefined],
  ["https://vimeo.com/12345/unlisted", "vimeo", "12345"],
  ["vimeo.com/12345", "vimeo", undefined],
  ["https://www.dailymotion.com/video/x8abc_a-title_en", "dailymotion", "x8abc"],
  ["https://www.dailymotion.com/hub/x9q_news#video=x8abc&start=1", "dailymotion", "x8abc"],
  ["https://dai.ly/x8abc", "dailymotion", undefined],
  ["https://x.com/vorkan/status/12345?s=20", "twitter", "12345"],
  ["https://twitter.com/vorkan", "twitter", undefined],
  ["https://www.figma.com/file/plan?node-id=1-2", "figma", "1-2"],
  ["https://www.figma.com/file/plan?node-id=", "figma", "unknown"],
  ["https://www.instagram.com/reel/Cabc/?hl=en", "instagram", "Cabc"],
  ["https://www.instagram.com/vorkan", "instagram", undefined],
  ["www.example.com/page", null, undefined],
])("the link %s has the provider %s and the id %s", (url, type, id) => expect(resolveLink(url)).toEqual({ type, id: id ?? url, url }));

// The smaller of the two scales applies to both sides: 800 by 100 is scaled by 650 / 800 = 0.8125,
// which gives 81.25 and is rounded to 81. For 300 by 2200, the height decides with 550 / 2200 =
// 0.25. The last row shows that small images are not enlarged.
test.each([
  [1300, 1000, 650, 500],
  [800, 100, 650, 81],
  [300, 2200, 75, 550],
  [300, 200, 300, 200],
])("an image of %i by %i is scaled to %i by %i", (width, height, fitWidth, fitHeight) =>
  expect(fitToMaxSizes({ width, height }, { width: 650, height: 550 })).toEqual({ width: fitWidth, height: fitHeight }),
);

// The frame starts at 400 by 200, so the height stays half of the width, also after the width was
// limited: 2000 becomes 800 by 400.
test.each([
  [500, 500, 250],
  // 300 is the minimum width.
  [100, 300, 150],
  [2000, 800, 400],
])("a frame resized to %i is %i by %i", (to, width, height) =>
  expect(resizeTo(to, { width: 400, height: 200 }, { width: 800, height: 900 })).toEqual({ width, height }),
);

/**
 * The properties go to the element in the block, whereas `meta` holds alignment and depth of the
 * block itself.
 */
const block = (type: string, props: Properties, meta: Partial<Block["meta"]> = {}) => newBlock(type, { props }, meta);
const link = (url: string) => ({ provider: resolveLink(url) });
const sizes = { width: 300, height: 200 };
/**
 * One setting is off on purpose: the export leaves out `loop`, but writes `controls` and `muted`.
 */
const videoProps = { src: "https://a.example/v.mp4", sizes, fit: "cover", settings: { controls: true, loop: false, muted: true } };

// Each row has a name, a block, and its exact HTML and Markdown. Line breaks and indentation
// inside the template strings are part of the expected output, so they must not be reformatted.
// Depth 2 gives a margin of 40px, 20 per level, and blocks without sizes are written as 650 by
// 440. HTML contains the URL of the player, but Markdown the link as it was stored. Browsers
// ignore the space and the line break in the script link, so it has to be recognised in spite of
// them.
test.each<[string, Block, string, string]>([
  [
    "a player",
    block("Embed", { ...link("https://vimeo.com/12345"), sizes }, { align: "right", depth: 2 }),
    '<div style="margin-left: 40px; display: flex; width: 100%; justify-content:flex-end"><iframe data-meta-align="right" data-meta-depth="2" src="https://player.vimeo.com/video/12345" width="300" height="200"></iframe></div>',
    "![vimeo](https://vimeo.com/12345)\n",
  ],
  [
    "a page",
    block("Embed", link('https://a.example/?a="1"&b=2')),
    '<div style="margin-left: 0px; display: flex; width: 100%; justify-content:center"><iframe data-meta-align="center" data-meta-depth="0" src="https://a.example/?a=&quot;1&quot;&amp;b=2" width="650" height="440"></iframe></div>',
    '![](https://a.example/?a="1"&b=2)\n',
  ],
  [
    "an embedded page without its URL if that would run a script",
    block("Embed", { ...link(" Java\nscript:alert(1)"), sizes }),
    '<div style="margin-left: 0px; display: flex; width: 100%; justify-content:center"><iframe data-meta-align="center" data-meta-depth="0" src="" width="300" height="200"></iframe></div>',
    "![]()\n",
  ],
  [
    "a page of the client without its URL, which would load the whole client again",
    block("Embed", { ...link("/employees/5"), sizes }),
    '<div style="margin-left: 0px; display: flex; width: 100%; justify-content:center"><iframe data-meta-align="center" data-meta-depth="0" src="" width="300" height="200"></iframe></div>',
    "![](/employees/5)\n",
  ],
  [
    "a video file",
    block("Video", videoProps, { align: "left" }),
    '<div style="margin-left: 0px; display: flex; width: 100%; justify-content:flex-start"><video data-meta-align="left" data-meta-depth="0" src="https://a.example/v.mp4" width="300" height="200" controls="true" muted="true" style="margin: 0 auto;" objectFit="cover"/></div>',
    "![https://a.example/v.mp4](https://a.example/v.mp4)\n",
  ],
  [
    "an image",
    block("Image", { src: "/files/view/42", alt: 'The "old" [house]', fit: "cover", sizes }, { align: "right", depth: 2 }),
    `<div style="margin-left: 40px; display: flex; width: 100%; justify-content: flex-end;">
        <img data-meta-align="right" data-meta-depth="2" src="/files/view/42" alt="The &quot;old&quot; [house]" width="300" height="200" objectFit="cover"/>
        </div>`,
    '![The "old" \\[house\\]](/files/view/42)\n',
  ],
  [
    "an empty image block",
    block("Image", {}),
    `<div style="margin-left: 0px; display: flex; width: 100%; justify-content: center;">
        <img data-meta-align="center" data-meta-depth="0" src="" alt="" width="650" height="440" objectFit=""/>
        </div>`,
    "![]()\n",
  ],
])("exports %s", (_, written, html, markdown) => {
  expect(writeBlocks([written], "toHtml")).toBe(html);
  expect(writeBlocks([written], "toMarkdown")).toBe(markdown);
});

test("emails contain images as tables, and videos as a linked poster", () => {
  // The block has no `fit`, which has to be written as "contain". As above, the whitespace is
  // compared too.
  expect(writeBlocks([block("Image", { src: "https://a.example/a.png", sizes }, { depth: 1 })], "toEmail")).toBe(
    `
          <table style="width:100%;">
            <tbody style="width:100%;">
              <tr>
                <td style="margin-left: 20px; display: flex; width: 100%; justify-content: center; margin-top: 1rem;">
                    <img data-meta-align="center" style="margin: 0 auto; object-fit:contain;" data-meta-depth="1" src="https://a.example/a.png" alt="" width="300" height="200" />
                </td>
              </tr>
            </tbody>
          </table>
        `,
  );
  // Parsed instead of compared as a string, because only the link, the indentation and the poster
  // matter here.
  const email = writeBlocks([block("Video", videoProps, { depth: 2 })], "toEmail");
  const page = new DOMParser().parseFromString(email, "text/html");
  expect(page.querySelector("a")).toMatchObject({ href: videoProps.src, target: "_blank", rel: "noreferrer noopener" });
  // Unlike images, videos are indented by a single pixel per level.
  expect(page.querySelector("td")!.style.marginLeft).toBe("2px");
  expect(page.querySelector("a > img")!.getAttribute("alt")).toBe("Poster");
});

/** Creates a form with two uploads, and records what happens when it is submitted. */
function formWithUploads() {
  // The form has to be in the document, because browsers ignore requestSubmit on a form that is
  // not connected.
  const form = document.body.appendChild(document.createElement("form"));
  const events: string[] = [];
  // Records only submissions that get past the locks. The default action is prevented, so that the
  // test does not try to leave the page.
  form.addEventListener("submit", (event) => {
    event.preventDefault();
    events.push("sent");
  });
  // Both uploads lock the same form at once. Each returned function ends its own lock, and its
  // argument tells whether the upload succeeded.
  const startUpload = () => lockForm(form, () => events.push("waiting"))!;
  return { form, events, endFirst: startUpload(), endSecond: startUpload() };
}

test("a submitted form is sent after all image uploads", () => {
  const { form, events, endFirst, endSecond } = formWithUploads();
  form.requestSubmit();
  endFirst(true);
  // The second upload still holds the form back. Although there are two locks, a submission is
  // reported as waiting only once.
  expect(events).toEqual(["waiting"]);
  endSecond(true);
  // Ending the last lock sends the form without another call of requestSubmit.
  expect(events).toEqual(["waiting", "sent"]);
});

test("a submitted form is not sent if an image was rejected, but can be submitted again", () => {
  const { form, events, endFirst, endSecond } = formWithUploads();
  form.requestSubmit();
  endFirst(false);
  endSecond(true);
  // One rejected upload cancels the waiting submission, even though the other one succeeds
  // afterwards.
  expect(events).toEqual(["waiting"]);
  form.requestSubmit();
  // No second "waiting" is recorded, because both locks have ended and the form is sent at once.
  expect(events).toEqual(["waiting", "sent"]);
});

/**
 * Reduces imported blocks to what the rows compare, with the properties of the first element only.
 * Ids and depth are left out.
 */
const propsOf = (html: string) => readHtml(html).map(({ type, value, meta }) => ({ type, props: value[0]!.props, align: meta.align }));

// Expected objects may be incomplete, but the number of blocks has to match, so an empty list
// means that nothing was imported. An unknown frame gets its host name in lower case as type, and
// the width "auto" becomes 650. The video of 1300 by 1000 is halved to fit the width. An image
// within a paragraph splits it into three blocks.
test.each<[string, object[]]>([
  [
    '<iframe src="https://Maps.example/a" width="auto" height="300"></iframe>',
    [
      {
        type: "Embed",
        props: {
          provider: { type: "maps.example", id: "https://maps.example/a", url: "https://maps.example/a" },
          sizes: { width: 650, height: 300 },
        },
      },
    ],
  ],
  ['<iframe src="/own"></iframe><iframe src="javascript:alert(1)"></iframe><iframe src="about:blank"></iframe>', []],
  [
    '<video width="1300" height="1000" controls src="a.mp4"></video>',
    [
      {
        type: "Video",
        props: { src: "a.mp4", sizes: { width: 650, height: 500 }, fit: "cover", settings: { controls: true, loop: false } },
      },
    ],
  ],
  [
    '<p>A<img src="https://a.example/a.png" alt="House" width="100%" data-meta-align="left">B</p>',
    [
      { type: "Paragraph" },
      {
        type: "Image",
        align: "left",
        props: { src: "https://a.example/a.png", alt: "House", fit: "contain", sizes: { width: 650, height: 500 } },
      },
      { type: "Paragraph" },
    ],
  ],
  // Neither data URLs nor local paths are stored.
  [
    '<img src="data:image/png;base64,AAAA" srcset="a.png, data:image/png;base64,AAAA 2x">',
    [{ type: "Image", props: { src: "", srcSet: "" } }],
  ],
  ['<img src="file:///C:/Temp/clip001.png">', [{ type: "Image", props: { src: "" } }]],
  ['<img src="cid:part1.letter">', [{ type: "Image", props: { src: "" } }]],
])("imports %s", (html, blocks) => expect(propsOf(html)).toMatchObject(blocks));

test("exported media are imported with the same properties", () => {
  // Differs from the defaults in alignment and depth, so that a value lost on the way would be
  // noticed. The video's `loop: false` has to be restored from a missing attribute.
  const written = [
    block("Video", videoProps, { align: "right", depth: 1 }),
    block("Image", { src: "/files/view/42", alt: "", srcSet: "", fit: "cover", sizes }, { align: "left" }),
  ];
  const details = ({ type, value, meta }: Block) => ({ type, props: value[0]!.props, align: meta.align, depth: meta.depth });
  const imported = readHtml(writeBlocks(written, "toHtml")).map(details);
  // The originals are the expected side: whatever they contain must come back, while the import
  // may add further properties.
  expect(imported).toMatchObject(written.map(details));
});
