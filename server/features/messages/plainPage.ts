const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;" };

/** A complete document, which mail programs display in full. */
export const pageOf = (body: string) => `<!doctype html><html><head><meta charset="utf-8"></head><body>${body}</body></html>`;

/** Converts plain text to a document that looks the same. */
export const plainPage = (text: string) =>
  pageOf(`<div style="white-space:pre-wrap">${text.replace(/[&<>]/g, (character) => escapes[character]!)}</div>`);
