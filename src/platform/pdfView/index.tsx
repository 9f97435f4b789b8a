export { LocalPdfView as PdfView } from './local';
