/*
 * Serves the news cards in pages, and answers likes without a body after passing the id through
 * idFrom.
 */
import type { Api } from '../api';
import { idFrom } from '../input';
import { page } from '../paging';
import { newsCards } from './newsData';

export function newsRoutes(api: Api): void {
  api.get('/news', ({ query, origin }) => ({ data: page(newsCards(origin), '/news', query) }));

  api.post('/news/:id/like', ({ params }) => void idFrom(params.id));
  api.delete('/news/:id/like', ({ params }) => void idFrom(params.id));
}
