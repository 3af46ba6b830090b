import type { Options } from "rehype-sanitize";

/**
 * Allowed HTML: formatting without scripts, layout or styles. Classes can only name the language of code. `isSafeUrl` checks URLs
 * separately.
 */
export const allowedHtml: Options = {
  tagNames: (
    "h1 h2 h3 h4 h5 h6 p div section header footer address center figure figcaption blockquote pre hr br ul ol li dl dt dd table caption " +
    "thead tbody tfoot tr th td details summary input a img strong b em i u s del ins mark small sub sup code kbd q span"
  ).split(" "),
  // Removes these elements with their content.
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
  // Case matters here, and phone keyboards capitalize the first letter.
  protocols: { href: ["http", "https", "Http", "Https", "mailto", "Mailto", "tel", "Tel"], src: ["http", "https", "cid"] },
  // No id gets a prefix. Those of footnotes, the only allowed ones, have one already.
  clobber: [],
  // Allows only the checkboxes of task lists.
  required: { input: { type: "checkbox", disabled: true } },
  ancestors: Object.fromEntries(["caption", "thead", "tbody", "tfoot", "tr", "th", "td"].map((name) => [name, ["table"]])),
};

/**
 * Allowed HTML in external content, where links can lead to any element with an id or a name. A prefix distinguishes these ids and names from
 * the client's own.
 */
export const allowedForeign: Options = {
  ...allowedHtml,
  attributes: { ...allowedHtml.attributes, "*": ["id"], a: ["href", "title", "name"] },
  clobberPrefix: "place-",
  clobber: ["id", "name"],
};
