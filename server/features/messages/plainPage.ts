const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;" };

/** A whole document, of which mail programs show all. */
export const pageOf = (body: string) => `<!doctype html><html><head><meta charset="utf-8"></head><body>${body}</body></html>`;

/** A text as a document that shows it as it is. */
export const plainPage = (text: string) =>
  pageOf(`<div style="white-space:pre-wrap">${text.replace(/[&<>]/g, (sign) => escapes[sign]!)}</div>`);
