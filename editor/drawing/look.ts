/** A document's own type and spacing, the same for reading and for writing. */
export const documentLook =
  "text-[14px]/6 text-text whitespace-pre-wrap wrap-anywhere [&>*]:min-h-[1lh] [&>*+*]:mt-3 [&_[data-placeholder]]:before:pointer-events-none [&_[data-placeholder]]:before:float-left [&_[data-placeholder]]:before:h-0 [&_[data-placeholder]]:before:text-faint [&_[data-placeholder]]:before:content-[attr(data-placeholder)] [&_[data-selected]]:rounded-sm [&_[data-selected]]:bg-accent-soft";
