/** What a company may be called in its address, "acme" in "acme.vorkan.test". */
export const clientNamePattern = /^[a-z0-9-]+$/;

/** One that a company may give itself. */
export const isSubdomain = (name: string) => /^[a-z0-9][a-z0-9-]{1,13}[a-z0-9]$/.test(name) && !/^\d+$/.test(name);
