import { getApiUrl } from "./apiUrl.ts";
import { toQueryString } from "./query.ts";

export type HttpRequest = {
  method: string;
  /** Path below the service's URL. */
  url: string;
  headers: Headers;
  /** Query parameters; empty ones are omitted. */
  params?: object;
  /** Request body, sent as JSON unless it is a FormData. */
  data?: unknown;
  signal?: AbortSignal;
  /** Whether an error leaves the current page as it is. */
  background?: boolean;
  /** Path of the page that sent the request. */
  page?: string;
};
type HttpOptions = Partial<Omit<HttpRequest, "headers">> & { headers?: HeadersInit };
export type HttpResponse<Data = unknown> = { data: Data; status: number; headers: Record<string, string>; config: HttpRequest };

type FailureOptions<Data> = { code?: string; config?: HttpRequest; response?: HttpResponse<Data>; cause?: unknown };

/** Error for a rejected request, or for one without a response. */
export class HttpFailure<Data = unknown> extends Error {
  readonly code: string | undefined;
  readonly config: HttpRequest | undefined;
  readonly response: HttpResponse<Data> | undefined;

  constructor(message: string, { code, config, response, cause }: FailureOptions<Data> = {}) {
    super(message, { cause });
    this.code = code;
    this.config = config;
    this.response = response;
  }
}
export const noNetwork = "ERR_NETWORK";

type Hook<Value> = (value: Value) => Value | Promise<Value>;
export type HttpHooks = {
  request?: Hook<HttpRequest>;
  response?: Hook<HttpResponse>;
  /** Recovers with a response, or throws. */
  error?: (failure: unknown) => unknown;
};

export const requestUrl = ({ url, params }: Pick<HttpRequest, "url" | "params">) => getApiUrl() + url + toQueryString(params);

/** Sends a request with `fetch`. Resolves to a response with any status; only a network error or an aborted request rejects. */
export async function fetchRequest(request: HttpRequest): Promise<Response> {
  const { method, headers, data, signal } = request;
  const isJson = data !== undefined && !(data instanceof FormData);
  if (isJson) headers.set("content-type", "application/json");
  try {
    return await fetch(requestUrl(request), {
      method: method.toUpperCase(),
      headers,
      body: isJson ? JSON.stringify(data) : data,
      signal,
    });
  } catch (failure) {
    throw signal?.aborted ? failure : new HttpFailure("Network Error", { code: noNetwork, config: request, cause: failure });
  }
}

export const toHttpResponse = ({ status, headers }: Response, config: HttpRequest, data: unknown): HttpResponse => ({
  data,
  status,
  headers: Object.fromEntries(headers),
  config,
});

/** Parses JSON. Rejects a page with a successful status: it is not from the service, but the login page of a public network. */
export async function readResponse(response: Response, config: HttpRequest): Promise<HttpResponse> {
  const text = await response.text();
  try {
    return toHttpResponse(response, config, JSON.parse(text));
  } catch {
    const isPage = text.trimStart().startsWith("<");
    if (response.ok && isPage) throw new HttpFailure("Network Error", { code: noNetwork, config });
    return toHttpResponse(response, config, text);
  }
}

/** Sends requests to the service. */
export class HttpClient {
  readonly hooks = new Set<HttpHooks>();
  /** Resolves to a response with any status. */
  send: (request: HttpRequest) => Promise<HttpResponse>;
  private readonly isErrorStatus: (status: number) => boolean;

  constructor(
    send = async (request: HttpRequest) => readResponse(await fetchRequest(request), request),
    isErrorStatus = (status: number) => status < 200 || status > 299,
  ) {
    this.send = send;
    this.isErrorStatus = isErrorStatus;
  }

  get = <Data = any>(url: string, options?: HttpOptions) => this.request<Data>({ ...options, method: "get", url });
  post = <Data = any>(url: string, data?: unknown, options?: HttpOptions) => this.request<Data>({ ...options, method: "post", url, data });

  request<Data = any>({ headers, method = "get", url = "", ...options }: HttpOptions): Promise<HttpResponse<Data>> {
    let promise: Promise<any> = Promise.resolve({ ...options, method, url, headers: new Headers(headers) } satisfies HttpRequest);
    // The hooks that were added last handle requests first and responses last.
    for (const { request } of [...this.hooks].toReversed()) if (request) promise = promise.then(request);
    promise = promise.then((request) => this.sendAndCheck(request));
    for (const { response, error } of this.hooks) promise = promise.then(response, error);
    return promise;
  }

  private async sendAndCheck(config: HttpRequest): Promise<HttpResponse> {
    const response = await this.send(config);
    if (!this.isErrorStatus(response.status)) return response;
    throw new HttpFailure(`Request failed with status code ${response.status}`, { config, response });
  }
}
