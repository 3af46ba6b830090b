import { getApiUrl } from "./address.ts";
import { toQueryString } from "./query.ts";

export type HttpRequest = {
  method: string;
  /** Below the address of the service. */
  url: string;
  headers: Headers;
  /** What is asked for, behind the address; what holds nothing is left out. */
  params?: object;
  /** Goes as JSON, but for a form of files. */
  data?: unknown;
  signal?: AbortSignal;
  /** The request was not made for the page that is shown: a refusal never replaces that page. */
  background?: boolean;
  /** The page that was shown when the request was sent. */
  page?: string;
};
type HttpOptions = Partial<Omit<HttpRequest, "headers">> & { headers?: HeadersInit };
export type HttpResponse<Data = unknown> = { data: Data; status: number; headers: Record<string, string>; config: HttpRequest };

type FailureOptions<Data> = { code?: string; config?: HttpRequest; response?: HttpResponse<Data>; cause?: unknown };

/** A request that was refused, or that got no answer and so has no reply. */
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
  /** Gives a reply after all, or fails again. */
  error?: (failure: unknown) => unknown;
};

export const addressOfRequest = ({ url, params }: Pick<HttpRequest, "url" | "params">) => getApiUrl() + url + toQueryString(params);

/** The browser's own request; only a lost connection fails. */
export async function fetchRequest(request: HttpRequest): Promise<Response> {
  const { method, headers, data, signal } = request;
  const isJson = data !== undefined && !(data instanceof FormData);
  if (isJson) headers.set("content-type", "application/json");
  try {
    return await fetch(addressOfRequest(request), {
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

/** What is no JSON, such as the login page of a network, stays the text that it is. */
export async function readResponse(answer: Response, config: HttpRequest): Promise<HttpResponse> {
  const text = await answer.text();
  try {
    return toHttpResponse(answer, config, JSON.parse(text));
  } catch {
    return toHttpResponse(answer, config, text);
  }
}

/** Asks the service. A new one knows nothing of what the workers add to requests. */
export class HttpClient {
  readonly hooks = new Set<HttpHooks>();
  /** Gives the reply, whatever its status. */
  send: (request: HttpRequest) => Promise<HttpResponse>;
  private readonly isRefusal: (status: number) => boolean;

  constructor(
    send = async (request: HttpRequest) => readResponse(await fetchRequest(request), request),
    isRefusal = (status: number) => status < 200 || status > 299,
  ) {
    this.send = send;
    this.isRefusal = isRefusal;
  }

  get = <Data = any>(url: string, options?: HttpOptions) => this.request<Data>({ ...options, method: "get", url });
  post = <Data = any>(url: string, data?: unknown, options?: HttpOptions) => this.request<Data>({ ...options, method: "post", url, data });

  request<Data = any>({ headers, method = "get", url = "", ...options }: HttpOptions): Promise<HttpResponse<Data>> {
    let work: Promise<any> = Promise.resolve({ ...options, method, url, headers: new Headers(headers) } satisfies HttpRequest);
    // who came last sees a request first and its reply last
    for (const { request } of [...this.hooks].toReversed()) if (request) work = work.then(request);
    work = work.then((request) => this.exchange(request));
    for (const { response, error } of this.hooks) work = work.then(response, error);
    return work;
  }

  private async exchange(config: HttpRequest): Promise<HttpResponse> {
    const response = await this.send(config);
    if (!this.isRefusal(response.status)) return response;
    throw new HttpFailure(`Request failed with status code ${response.status}`, { config, response });
  }
}
