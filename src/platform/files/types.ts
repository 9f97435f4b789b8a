export interface Files {
  /** Folder for files that the phone may clear away; no slash at its end. */
  readonly temporaryDirectory: string;
  /** Writes the bytes that the Base64 text stands for. */
  writeBase64(path: string, base64: string): Promise<void>;
  deleteFile(path: string): Promise<void>;
  /** Adds a file to a form that goes to the backend. The file must stay until the form has been sent. */
  appendTo(form: FormData, field: string, file: { path: string; name: string; type: string }): void;
  /** Fetches an address without any of the backend's headers; rejects when the answer isn't a success. */
  fetchAsBase64(url: string): Promise<string>;
}
