/**
 * A document's own type and spacing, the same for reading and for writing. The gaps do without "* + *": it makes the browser
 * style every block below a new one again.
 */
export const documentClassName =
  "text-[14px]/6 text-text whitespace-pre-wrap wrap-anywhere [&>*]:min-h-[1lh] [&>:where(:not(:first-child))]:mt-3 [&_:is(h1,h2,h3,h4,h5,h6)_strong]:font-bold";

/** Room around a text that is written: for the handles of the blocks at its left, and for a click that begins a new line below. */
export const writingMargins = "pt-4 pr-6 pb-16 pl-13 max-sm:pr-3 max-sm:pl-9";

/** What only writing shows: the hint of an empty document and the selection, of words and of whole blocks. */
export const editorClassName = [
  "outline-none [&_*]:selection:bg-ring",
  "[&_[data-placeholder]]:before:pointer-events-none [&_[data-placeholder]]:before:float-left [&_[data-placeholder]]:before:h-0",
  "[&_[data-placeholder]]:before:text-faint [&_[data-placeholder]]:before:content-[attr(data-placeholder)]",
  "[&_[data-selected]]:rounded-sm [&_[data-selected]]:bg-accent-soft",
  // the core's own name for a selection that is no text
  "[&.ProseMirror-hideselection]:caret-transparent [&.ProseMirror-hideselection_*]:selection:bg-transparent",
].join(" ");
