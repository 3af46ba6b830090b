/** A document's own type and spacing, the same for reading and for writing. */
export const documentLook =
  "text-[14px]/6 text-text whitespace-pre-wrap wrap-anywhere [&>*]:min-h-[1lh] [&>*+*]:mt-3 [&_[data-selected]]:rounded-sm [&_[data-selected]]:bg-accent-soft";
