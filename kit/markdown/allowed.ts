import type { Options } from "rehype-sanitize";

/**
 * What a text may hold: formatting, and nothing that acts, covers the page or looks like a part of it. So no styles
 * and no classes but those that name the language of code. Where links may lead is checked apart, see isSafeAddress.
 */
export const allowed: Options = {
  tagNames: (
    "h1 h2 h3 h4 h5 h6 p div blockquote pre hr br ul ol li dl dt dd table caption thead tbody tfoot tr th td details summary input " +
    "a img strong b em i u s del ins mark small sub sup code kbd q span"
  ).split(" "),
  // of these not even the words are shown
  strip: ["script", "style", "iframe", "object", "noscript", "template", "svg", "math", "title", "textarea", "select"],
  attributes: {
    a: ["href", "title", ["id", /^user-content-fn/]],
    img: ["src", "alt", "title", "width", "height"],
    code: [["className", /^language-./]],
    ol: ["start", "reversed"],
    li: [["id", /^user-content-fn/]],
    details: ["open"],
    th: ["align", "colSpan", "rowSpan"],
    td: ["align", "colSpan", "rowSpan"],
    input: ["checked"],
  },
  protocols: { href: ["http", "https", "mailto", "tel"], src: ["http", "https", "cid"] },
  // the places of footnotes are named apart from those of the page already
  clobber: [],
  // the only inputs are the boxes of a list of tasks
  required: { input: { type: "checkbox", disabled: true } },
  ancestors: Object.fromEntries(["caption", "thead", "tbody", "tfoot", "tr", "th", "td"].map((name) => [name, ["table"]])),
};

/** The same for pages of strangers, in which any place can be led to. */
export const allowedForeign: Options = {
  ...allowed,
  attributes: { ...allowed.attributes, "*": ["id"], a: ["href", "title", "name"] },
  clobberPrefix: "place-",
  clobber: ["id", "name"],
};
