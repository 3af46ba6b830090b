/**
 * Typography of documents, for viewer and editor. Gaps avoid the selector "* + *", which makes browsers recalculate the styles of all
 * blocks below a new one.
 */
export const documentClassName =
  "text-[14px]/6 text-text whitespace-pre-wrap wrap-anywhere [&>*]:min-h-[1lh] [&>:where(:not(:first-child))]:mt-3 [&_:is(h1,h2,h3,h4,h5,h6)_strong]:font-bold";

/** Margins of the editor: for the handles on the left, and for clicks below the last block. */
export const editorMargins = "pt-4 pr-6 pb-16 pl-13 max-sm:pr-3 max-sm:pl-9";

/** Styles of the placeholder and of selections. */
export const editorClassName = [
  "outline-none [&_*]:selection:bg-ring",
  "[&_[data-placeholder]]:before:pointer-events-none [&_[data-placeholder]]:before:float-left [&_[data-placeholder]]:before:h-0",
  "[&_[data-placeholder]]:before:text-faint [&_[data-placeholder]]:before:content-[attr(data-placeholder)]",
  "[&_[data-selected]]:rounded-sm [&_[data-selected]]:bg-accent-soft",
  // Class of ProseMirror for selections without text.
  "[&.ProseMirror-hideselection]:caret-transparent [&.ProseMirror-hideselection_*]:selection:bg-transparent",
].join(" ");
